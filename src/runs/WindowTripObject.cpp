/*
 * Ties a trip to the windows it opens: the end of its own window counts as success, and stopping
 * the trip closes what is left.
 */
#include "runs/WindowTripObject.h"

#include "root/EducationNode.h"

void WindowTripObject::endWith(BaseUI* window) {
    _windows.push_back(window);
    window->onDestroyAction.add(this, &TripBaseObject::successAction);
}

void WindowTripObject::finish() {
    closeWindows();
    successAction();
}

void WindowTripObject::closeWindows() {
    for (BaseUI* window : _windows)
        if (window && !window->isClosing())
            window->closeUI();
}

void WindowTripObject::stop() {
    // Listeners go first, or closing the windows below would report success for a trip being
    // stopped.
    for (BaseUI* window : _windows)
        if (window)
            window->onDestroyAction.removeAll(this);
    closeWindows();
    TripBaseObject::stop();
}

void SkippableTripObject::joinAutoPlay() {
    mainNode()->addAuto(this);
}

void SkippableTripObject::stop() {
    mainNode()->removeAuto(this);
    WindowTripObject::stop();
}
