#!/usr/bin/env bash
exec tools/format --check
