/*
 * Keeps one flag for each of four dialogues, all false in a new object. The flags are independent:
 * no setter checks an order, and a flag can be cleared again. Setters go through change() instead
 * of assigning, and describe() ties the fields to their saved keys.
 */
#pragma once

#include "data/saves/SavedData.h"

// Which of the story's first dialogues the player has seen to the end.
class DialogData : public SavedData {
public:
    bool isDialogOutsideComplete() const { return outside; }
    void setIsDialogOutsideComplete(bool complete) { change(outside, complete); }
    bool isDialogLivingRoomComplete() const { return livingRoom; }
    void setIsDialogLivingRoomComplete(bool complete) { change(livingRoom, complete); }
    bool isDialogGardenComplete() const { return garden; }
    void setIsDialogGardenComplete(bool complete) { change(garden, complete); }
    bool isDialogOldGardenComplete() const { return oldGarden; }
    void setIsDialogOldGardenComplete(bool complete) { change(oldGarden, complete); }

protected:
    void describe(SavedFields& fields) override;

private:
    bool outside = false;
    bool livingRoom = false;
    bool garden = false;
    bool oldGarden = false;
};
