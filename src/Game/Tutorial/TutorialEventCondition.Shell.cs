namespace Quarnel;

public enum TutorialEventCondition { In_Quest = 10 }
