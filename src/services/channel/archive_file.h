// The copy of the profile that the channel of this machine keeps: one file in a folder that the player may carry to another
// machine, or let his own cloud do so.
#pragma once
#include <string>

class ArchiveFile {
public:
    static std::string Folder();  // what TAVRIN_ARCHIVE names, else "Tavrin" among the player's documents
    static bool IsElsewhere();
    static void Write(const std::string& versionAndArchive);  // "1_{...}"; throws when the folder takes nothing
    // { "version": ..., "gameArchive": ... }; the archive is "0" when there is none. Empty when something is there that can't be
    // read now: without the right to, or because the folder hasn't fetched it yet.
    static std::string Read();
    static void Delete();
};
