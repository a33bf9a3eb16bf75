namespace Quarnel;

/// <summary>Tells what a portrait or a card in the fight does, for as long as a finger rests on it.</summary>
static class HeldAbility
{
    static readonly Vector3 TIP_OFFSET = new(0, 100, 0);

    public static void Show(Node over, AbilityData? ability, int level, ArmyStats stats)
    {
        if (ability is null) return;
        var detail = AbilityLocalizationParser.LocalizeAbilityData(ability.Detail, level, stats);
        var text = $"{UIUtility.GetLocal(ability.DisplayName)}\n{detail}";
        GameUI.Common?.ShowResTips(UIUtility.PlaceOnCanvas(over) + TIP_OFFSET, new() { desc = text, needLoc = false });
    }

    public static void Hide(LongPress press)
    {
        if (press.InPress) GameUI.Common?.HideToolTips(null);
        press.End();
    }
}
