#pragma once

/// Lets the allocator keep some megabytes of what is freed. Left alone it hands them back to the system after
/// every save, and fetching them again page by page takes longer than the save itself.
void KeepFreedMemory();

/// Hands the system all free pages, also those that lie between blocks in use.
void GiveBackFreedMemory();
