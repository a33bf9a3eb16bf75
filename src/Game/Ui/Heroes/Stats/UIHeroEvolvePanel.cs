/*
 * Extends the level-up list with a box naming a new ability, and a popup with its details that is
 * visible only while the button is held. CreateStats hides both before building rows, so the box
 * has to be filled and shown after it.
 */
namespace Quarnel;

/// <summary>The list of changes inside a popup, with a box for an ability that has come with them.</summary>
public class UIHeroEvolvePanel : UIHeroLevelupPanel
{
    public Node? newSkillInfo, skillIcon, btnSkill;
    public Label? skillName, unlockAllDesc;
    public UIHeroAbilityInfoPopup? abilityPopPanel;

    public override void InitBtns()
    {
        base.InitBtns();
        InitPress();
    }

    public override void CreateStats(UIHeroStatsChangedInfo info)
    {
        // Repeats the base method's check, so that the box and popup are left alone when no rows
        // can be built.
        if (statGrid == null || statItemTemplate is null) return;
        OnRelease();
        newSkillInfo.Show(false);
        base.CreateStats(info);
    }

    public void SetNewSkillInfo(UIHeroAbilityInfo? info)
    {
        if (info is null) return;
        abilityPopPanel?.SetInfo(info, true, true);
        ShowSkill(info.displayName, info.icon);
    }

    public void SetNewSkillInfo(AbilityData? info)
    {
        // This kind of record gives only the name and icon; the popup keeps what it last held.
        if (info is not null) ShowSkill(info.DisplayName, info.Icon);
    }

    public void InitPress() => btnSkill?.GetOrAdd<Trigger>().WhileHeld(OnPress, OnRelease);

    public void OnPress()
    {
        abilityPopPanel.Show(true);
        SoundMgr.PlayUISound("show_item_tips");
    }

    public void OnRelease() => abilityPopPanel.Show(false);

    void ShowSkill(string name, string icon)
    {
        UIUtility.SetLocal(skillName, name);
        if (skillIcon != null) UIUtility.SetImage(skillIcon, icon, UIUtility.ABILITY_ICON_DEFAULT);
    }
}
