/*
 * Shows a tooltip while its node is held. SetInfo just stores the hero and the awakening type;
 * ShowTip looks up the ability, the hero and his unit at each press, so the text follows their
 * current state. HideTip runs when the hold ends and when the component is disabled.
 */
namespace Quarnel;

/// <summary>Says which ability an awakening will bring, while a finger rests on it.</summary>
public sealed class UILongPressShowAbilityDetail : Component
{
    string m_type = "", m_heroId = "";

    public void SetInfo(string type, string heroId)
    {
        m_type = type;
        m_heroId = heroId;
    }

    protected override void OnCreated() => Node.GetOrAdd<Trigger>().WhileHeld(ShowTip, HideTip);

    protected override void OnDisabled()
    {
        // A hold cut short by disabling could otherwise leave the tip on screen.
        if (!GameCore.IsQuiting) HideTip();
    }

    static void HideTip() => GameUI.Common?.HideToolTips(null);

    void ShowTip()
    {
        if (AbilityData.GetAbilityData(AwakeningMgr.GetAwakeningAbilityName(m_heroId, m_type)) is not { } ability) return;
        if (HeroMgr.GetDef(m_heroId) is not { } hero) return;
        // When there is no unit, the detail is made with null stats.
        var stats = HeroMgr.GetUnit(m_heroId, true) is { } unit ? new ArmyStats(unit, 0) : null;
        var detail = AbilityLocalizationParser.LocalizeAbilityData(ability.Detail, PlayerMgr.LocalPlayerLevel, stats);
        var text = UIUtility.Format(UIUtility.GetLocal("AWAKENING/WILL_GAIN_NEW_ABILITY"), UIUtility.GetLocal(hero.DisplayName), UIUtility.GetLocal(ability.DisplayName), detail);
        // The text is already localized, so needLoc is false.
        GameUI.Common?.ShowResTips(new(-400, -200, 0), new() { desc = text, needLoc = false });
    }
}
