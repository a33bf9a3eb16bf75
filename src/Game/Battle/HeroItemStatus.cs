namespace Quarnel;

/// <summary>How a unit stands in a battle list.</summary>
public enum HeroItemStatus { Common = 1, Selected, Invalid, Empty, Dead }
