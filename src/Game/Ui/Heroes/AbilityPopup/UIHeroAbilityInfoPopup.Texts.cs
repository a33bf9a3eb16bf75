/*
 * Writes an ability into the popup's labels. DoSetInfo does all of it in one pass, whether for the
 * ability the popup tells about or for an artifact being previewed, and then schedules
 * FilterSkillDescList to repeat the layout and scroll back.
 */
namespace Quarnel;

public sealed partial class UIHeroAbilityInfoPopup
{
    const string KIND_COLOUR = "[26B2FFFF]";
    const int LEVEL_OF_FIRST_LINE = 2;

    static readonly Vector4 NOT_REACHED = new(.5f, .5f, .5f, 1);

    public Label labelSkillName = null!, labelLevel = null!, labelDescription = null!;
    public Label[] labelLevelStats = [];
    public Table? skillLabelsRoot;
    public ScrollView? scrollView;
    public Picture icon = null!;

    /// <summary>
    /// The order of the arms matters: the tower must precede the general structure, and the owner's
    /// class outranks the slot. An owner without a definition is judged by slot alone, and an
    /// unlisted slot gives an empty key.
    /// </summary>
    static string KindOf(UIHeroAbilityInfo info) => (HeroMgr.GetDef(info.ownerId), info.slot) switch
    {
        ({ unitClass: UnitClass.STRUCTURE, type: UnitType.UNIT_TOWER }, _) => "ABILITYTYPE/TOWER",
        ({ unitClass: UnitClass.STRUCTURE }, _) => "ABILITYTYPE/TRAP",
        ({ unitClass: UnitClass.SPELL }, _) => "ABILITYTYPE/SPELL",
        (_, SLOT_ACTIVE) => "ABILITYTYPE/ACTIVE",
        (_, SLOT_COMMAND) => "ABILITYTYPE/COMMAND",
        (_, SLOT_PASSIVE) => "ABILITYTYPE/PASSIVE",
        (_, SLOT_ARTIFACT) => "ABILITYTYPE/ARTIFACT",
        (_, SLOT_TACTICS) => "ABILITYTYPE/TACTICS",
        _ => "",
    };

    void DoSetInfo(UIHeroAbilityInfo info)
    {
        labelDescription.Text = info.detail;
        UIUtility.SetLocal(labelSkillName, info.displayName);
        // Level 0 and commands show no level, which leaves the kind alone on the line.
        var level = info.level > 0 && info.slot != SLOT_COMMAND ? $"{UIUtility.GetLocal("LEVEL_WITH_PERIOD")}{info.level} " : "";
        var kind = KindOf(info);
        labelLevel.Text = level + KIND_COLOUR + (kind == "" ? "" : UIUtility.GetLocal(kind));
        UIUtility.SetImage(icon, info.icon, "missing_texture");
        // HandleOnButtonUpgrade reports this same name to ButtonMgr, so the button is renamed
        // whenever the ability changes.
        if (buttonUpgrade != null) GameButton.ScriptSetup(buttonUpgrade.Node, TutorialButtonOf(info));

        for (var i = 0; i < labelLevelStats.Length; i++)
        {
            var line = labelLevelStats[i];
            // Labels beyond the number of stats are hidden and emptied, so a shorter list leaves
            // nothing of a longer one.
            line.Show(i < info.levelStats.Count);
            line.Text = info.levelStats.ElementAtOrDefault(i) ?? "";
            line.Color = info.level >= i + LEVEL_OF_FIRST_LINE ? Colours.White : NOT_REACHED;
        }
        skillLabelsRoot?.Reposition();
        // The table is laid out now and again after this short delay, when the scroll view is also
        // put back.
        Call(nameof(FilterSkillDescList), 0.05f);
    }

    void FilterSkillDescList()
    {
        skillLabelsRoot?.Reposition();
        scrollView?.ResetPosition();
    }
}
