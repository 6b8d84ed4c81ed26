#include "relics/alter_book.h"

#include "engine/base/log.h"

COMPONENT(AlterBook)

void AlterBook::OpenAlterBook() { NOT_BUILT(); }
void AlterBook::CloseAlterBook() { NOT_BUILT(); }
void AlterBook::CloseGetNewAlterResultPopup() { NOT_BUILT(); }
void AlterBook::CloseGetNewAlterPopup() { NOT_BUILT(); }
void AlterBook::AlterInfoPopupClose() { NOT_BUILT(); }
