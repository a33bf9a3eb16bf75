/*
 * Shows a tooltip while a node is held. SetInfo stores the awakening type and hero id, and
 * OnCreated ties the press to OnLongPress and the release to OnRelease. Each subclass builds its
 * text at the moment of the press, so it reflects the hero's state at that time.
 */
namespace Quarnel;

/// <summary>Says something of an awakening while a finger rests on it.</summary>
public abstract class AwakeningTip : Component
{
    protected string m_type = "", m_heroId = "";

    public void SetInfo(string type, string heroId)
    {
        m_type = type;
        m_heroId = heroId;
    }

    protected override void OnCreated() => Node.GetOrAdd<Trigger>().WhileHeld(OnLongPress, OnRelease);

    protected override void OnDisabled()
    {
        // A node that is disabled under the finger may never see the release, so the tip is hidden
        // here too. While the game quits the UI is left alone.
        if (!GameCore.IsQuiting) OnRelease();
    }

    protected abstract void OnLongPress();

    /// <summary>
    /// The text arrives already localized and formatted, hence needLoc is false.
    /// </summary>
    protected static void ShowTip(Vector3 place, string text) => GameUI.Common?.ShowResTips(place, new() { desc = text, needLoc = false });

    static void OnRelease() => GameUI.Common?.HideToolTips(null);
}

/// <summary>The ability that the hero will gain.</summary>
public sealed class UILongPressShowAbilityDetail : AwakeningTip
{
    protected override void OnLongPress()
    {
        // No tip appears when the ability or the hero is unknown.
        if (AbilityData.GetAbilityData(AwakeningMgr.GetAwakeningAbilityName(m_heroId, m_type)) is not { } ability) return;
        if (HeroMgr.GetDef(m_heroId) is not { } hero) return;
        // The numbers in the ability text draw on the hero's unit; when there is none, the parser
        // gets null in place of stats.
        var stats = HeroMgr.GetUnit(m_heroId, true) is { } unit ? new ArmyStats(unit, 0) : null;
        var detail = AbilityLocalizationParser.LocalizeAbilityData(ability.Detail, PlayerMgr.LocalPlayerLevel, stats);
        var text = UIUtility.GetLocal("AWAKENING/WILL_GAIN_NEW_ABILITY");
        ShowTip(new(-400, -200, 0), UIUtility.Format(text, UIUtility.GetLocal(hero.DisplayName), UIUtility.GetLocal(ability.DisplayName), detail));
    }
}

/// <summary>Why a scroll cannot be used yet.</summary>
public sealed class UILongPressShowAwakeningDetail : AwakeningTip
{
    protected override void OnLongPress() => ShowTip(new(-260, 370, 0), HeroMgr.GetDef(m_heroId) is { } hero
        ? UIUtility.Format(UIUtility.GetLocal("AWAKENING/CAN_NOT_TRIGGER_AWAKEN"), UIUtility.GetLocal(hero.DisplayName))
        : "");
}
