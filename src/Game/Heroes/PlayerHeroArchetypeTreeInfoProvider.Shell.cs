namespace Quarnel;

public sealed partial class PlayerHeroArchetypeTreeInfoProvider;
