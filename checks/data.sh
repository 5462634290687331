#!/usr/bin/env bash
exec "$1" --check
