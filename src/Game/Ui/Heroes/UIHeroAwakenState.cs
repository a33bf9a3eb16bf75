namespace Quarnel;

/// <summary>How far a unit is on its way to awakening.</summary>
public enum UIHeroAwakenState { None, HasShard, HasScroll, InProgress, Ability }
