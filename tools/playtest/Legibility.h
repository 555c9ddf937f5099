#pragma once

#include <string>
#include <vector>

class Application;
class Node;

/// A line for each label at or below the node with a letter that has less than 4.5:1 against the ground drawn under it
/// and, if it has an outline, against that too. What is covered, behind a blocker or switched off is not meant to be
/// read.
std::vector<std::string> faintTexts(Application& application, const Node* root);
