/*
 * Hangs the banner of the player's alliance on shared materials and colours its buildings to
 * match. OnLateFrame compares the player's logo with the one painted last and calls PaintOwn only
 * on a difference, which goes on to UpdateFlag. An opponent's banner doesn't come by that path:
 * UpdateFlag must be called for it with friend false. The neutral flag is painted whenever the
 * component is enabled.
 */
namespace Quarnel;

/// <summary>Paints the flags and houses of alliances in the scene that carries it. Whatever shares these materials changes with them.</summary>
public sealed class AllianceArtCfg : Component
{
    public sealed class ColorMatCfg
    {
        public string id = "";
        public Vector4 rChannel, gChannel, bChannel;
    }

    /// <summary>
    /// Despite its prefix, s_instance is no static field; it lives in the object that World.State
    /// returns.
    /// </summary>
    sealed class Shared { public AllianceArtCfg? s_instance; }

    public Material[] friendFlagMatList = [];
    public Material[] AllianceBuildingColorMatList = [];
    public List<ColorMatCfg> BuildingColorCfgList = [];
    public ColorMatCfg DefaultColorCfg = new();
    public Material? EnemyNodeFlagMate, OwnerNodeFlagMat, NeutralNodeFlagMat;
    public string NeutralIcon = "icon_alliance_ban_neutral";

    int? m_ownLogo;     // as it hangs there

    public static AllianceArtCfg? Instance => World.State<Shared>().s_instance;

    /// <summary>
    /// The component created last takes the place of an earlier one.
    /// </summary>
    protected override void OnCreated() => World.State<Shared>().s_instance = this;

    protected override void OnEnabled() => ResetNeutralNodeFlagMat();

    protected override void OnLateFrame()
    {
        var logo = PlayerMgr.GetLocalPlayer()?.allianceLogo ?? 0;
        // Null at first and after PaintAnew, and no number equals null, so even logo 0, used
        // without a player or alliance, gets painted.
        if (logo != m_ownLogo) PaintOwn(logo);
    }

    /// <summary>For flags that have been added.</summary>
    public void PaintAnew() => m_ownLogo = null;

    /// <param name="friend">False for the opponent in a war.</param>
    public void UpdateFlag(string flagIcon, string? colorId, bool friend)
    {
        // Looked up before any material is touched, so a missing picture leaves flags and walls as
        // they were.
        if (UIUtility.GetUITexture(flagIcon) is not { } banner)
        {
            Log.Error($"AllianceArtCfg.UpdateFriendFlag() can not load flagIcon = {flagIcon}");
            return;
        }
        // The opponent gets only a banner; building colours belong to the friendly side.
        if (!friend)
        {
            EnemyNodeFlagMate?.Set(Property.PICTURE, banner);
            return;
        }
        foreach (var flag in friendFlagMatList) flag.Set(Property.PICTURE, banner);
        // Without a colour id the icon's name serves as the key.
        var colours = GetColorMatCfg(string.IsNullOrEmpty(colorId) ? flagIcon : colorId);
        foreach (var wall in AllianceBuildingColorMatList)
        {
            wall.Set(Property.RED, colours.rChannel);
            wall.Set(Property.GREEN, colours.gChannel);
            wall.Set(Property.BLUE, colours.bChannel);
        }
    }

    /// <summary>
    /// The first entry with that id wins. The result is the configured object and not a copy, so
    /// callers should only read it.
    /// </summary>
    public ColorMatCfg GetColorMatCfg(string flagIcon)
    {
        if (BuildingColorCfgList.Find(colours => colours.id == flagIcon) is { } known) return known;
        Log.Info($"AllianceArtCfg.GetColorMatCfg() can not find cfg for flagIcon = {flagIcon}");
        return DefaultColorCfg;
    }

    public void ResetNeutralNodeFlagMat()
    {
        if (NeutralNodeFlagMat is { } flag && NeutralIcon != "" && UIUtility.GetUITexture(NeutralIcon) is { } banner) flag.Set(Property.PICTURE, banner);
    }

    void PaintOwn(int logo)
    {
        // Noted before painting, so a banner that fails to load is logged once and not in every
        // frame; the next try comes with another logo or PaintAnew.
        m_ownLogo = logo;
        var crest = AllianceMgr.GetLogoStr(logo);
        // Without a crest the neutral icon is hung, and the empty colour id makes it the colour
        // key as well.
        UpdateFlag(crest?.icon ?? NeutralIcon, crest?.bannerId ?? "", friend: true);
    }
}
