/*
 * Carries title, texts, army and loot to a setup preview; its lists start empty, not null.
 */
namespace Quarnel;

public sealed class UIBattleSetupPreviewInfo
{
    public string battleTitle = "";
    public bool needLoc;
    public string description = "";
    public int armyPower;
    public List<UIBattlePlayerHeroInfo> armyHeros = [];
    public List<UIGameThingInfo> loots = [];
}
