/*
 * Takes the calls meant for a troop tactics panel: SetContent leaves a note, the other methods do
 * nothing.
 */
namespace Quarnel;

public sealed partial class UITroopTacticsPanel : Component
{
    /// <summary>
    /// Reads as null, so invoke it with a null check.
    /// </summary>
    public static Action<Hero, bool>? troopInfoUpdate => null;

    public static void Reset() { }
    public void Init(ITacticsInfoProvider? provider) { }
    public void SetContent(UIHeroInfo? unit, bool reset) => Unbuilt.Note("UITroopTacticsPanel.SetContent");
    public void SetResource(bool isInit) { }
}
