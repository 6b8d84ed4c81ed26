#include "lobby/pet_button.h"

#include "core/profile/infomation.h"
#include "run/game_manager.h"
#include "ui/icons.h"

COMPONENT(PetButton)

void PetButton::Show() {
    bool isFree = Singletons::infomation->petEscape == 1;
    petLock->Switch(!isFree);
    petAtFire->object().Switch(isFree);
    petAtFire->sprite = GetPetSprite(Singletons::gameManager->selectedPetType);
}
