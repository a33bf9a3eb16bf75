namespace Quarnel;

/// <summary>What would have helped in a lost battle.</summary>
public enum DefeatHintType { StarUp, ElementAbility, Ability, Level, TroopTactic, HeroRune, None }
