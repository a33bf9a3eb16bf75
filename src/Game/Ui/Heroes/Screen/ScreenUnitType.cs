namespace Quarnel;

/// <summary>The unit lists of the hero screen.</summary>
public enum ScreenUnitType { HERO, TROOP, STRUCTURE, SPELL, ARTIFACT, NONE }
