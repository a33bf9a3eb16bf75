/*
 * Draws one reward on a tile that lists use again and again. SetInfo hides the old parts when the
 * kind changes, lets ShowKind turn on the parts for the new kind, and sets the picture's size
 * last. Runes, tactics and portrait frames have branches of their own, and the kinds without one
 * go through ShowCommon. The setters for highlight, tick and background are separate, and a caller
 * must use them after SetInfo, because its Clear hides those parts too.
 */
namespace Quarnel;

/// <summary>Shows any reward or possession, each kind in its own way. Parts that a layout leaves out are skipped.</summary>
public class UIInventoryItemAll : UIRewardItemBase, IUISelectItem
{
    /// <summary>
    /// Compared with the context of a reward; a match makes ShowCommon write Masked instead of the
    /// number.
    /// </summary>
    public const string QUESTION_MARK = "?";        // as a context it hides how many there are
    const string UNUSED = "Inventory_All(Clone)";   // what a hidden picture is called
    const int SIZE = 150, FLAT_SIZE = 135;

    public Picture? icon;
    public Widget? frame;
    public Label? labelQuantity;
    public Node? selected, noticeTran, favorite;
    public Sprite? inventoryDedicatedBg;
    public Widget? runeIcon;
    public UIRuneSlot? runeSlot;
    public Widget? tacticsIocn;
    public Node? runeGenBg;
    public Button? m_btns;
    public StarRating? stars;
    public Material? heroMaterial, stoneMaterial, artifactMaterial;
    public GameUIPlaySound? sound;

    /// <summary>
    /// The kind drawn last. It starts at the enum's zero value, which may be a real kind, so
    /// m_firstInit is needed to force the first Clear.
    /// </summary>
    GameThing m_curType;
    bool m_firstInit = true;

    /// <summary>
    /// Reads false where the layout has no such node, even after it was set to true.
    /// </summary>
    public bool Selected { get => selected.OrNone() is { Active: true }; set => selected.Show(value); }
    public string? Id => gameThingInfo?.id;

    /// <summary>Lists use their tiles again: parts of another kind are cleared away first.</summary>
    public override void SetInfo(UIGameThingInfo? reward)
    {
        // Null leaves the tile exactly as it was; it does not empty it.
        if (reward is null) return;
        base.SetInfo(reward);
        // Tiles that stay with one kind skip the clearing, so whatever ShowKind does not set again
        // carries over from the previous reward.
        if (m_firstInit || reward.thing != m_curType) Clear();
        (m_firstInit, m_curType) = (false, reward.thing);
        ShowKind(reward);
        if (sound != null) sound.element = reward.thing.ToString();
        SetSepcialLabel(reward.speicalTexTOverride);
        // The picture is square: a spell, for instance, gets 135 by 135 and a rune 150 by 150.
        if (icon != null) icon.Width = icon.Height = IsFlat(reward) ? FLAT_SIZE : SIZE;
    }

    /// <summary>
    /// Two loops, because components and bare nodes have no common type here. The remembered kind
    /// is not reset, so a SetInfo of the same kind afterwards turns on only what its own branch
    /// shows.
    /// </summary>
    public void Clear()
    {
        foreach (var part in (Component?[])[stars, icon, frame, labelQuantity, runeIcon, runeSlot, tacticsIocn, inventoryDedicatedBg]) part.Show(false);
        foreach (var part in (Node?[])[selected, noticeTran, favorite, runeGenBg]) part.Show(false);
        if (icon != null) icon.Node.Name = UNUSED;
    }

    public void SetFavorite(bool value) => favorite.Show(value);

    public void SetInventroyBgActive(bool value) => inventoryDedicatedBg.Show(value);

    public void HightInventoryBackground(float alpha)
    {
        if (inventoryDedicatedBg != null) inventoryDedicatedBg.Alpha = alpha;
    }

    public void SetColider(bool value)
    {
        // Works on the widget that sits on the button's own node; without a button or such a
        // widget nothing happens.
        if (m_btns.OrNone()?.Node.Get<Widget>() is { } area) area.Touchable = value;
    }

    public void SetStar(int count)
    {
        stars.Show(true);
        stars.OrNone()?.SetStars(count);
    }

    public void SetIconMaterial(Material? material)
    {
        if (icon != null) icon.Material = material;
    }

    /// <summary>
    /// Gives one mark per character of the number, so 7 becomes "?" and 250 becomes "???": the
    /// value is hidden but its length is not.
    /// </summary>
    internal static string Masked(int count) => string.Concat(Enumerable.Repeat(QUESTION_MARK, count.ToString().Length));

    void ShowKind(UIGameThingInfo reward)
    {
        switch (reward.thing)
        {
            case GameThing.GameRune: ShowRune(reward.runeInfo); break;
            case GameThing.GameTactics: ShowTactic(reward.tacticInfo); break;
            case GameThing.GameTacticsGen:
                ShowImage(tacticsIocn, reward.icon);
                SetStar(reward.heroStar);
                break;
            case GameThing.GameRuneGen:
                ShowImage(icon, reward.icon);
                runeGenBg.Show(true);
                SetStar(reward.heroStar);
                break;
            case GameThing.GamePortraitFrame:
                // The portrait frame is itself the picture, so the border around the tile goes.
                frame.Show(false);
                if (string.IsNullOrEmpty(reward.icon)) break;
                SetIconMaterial(artifactMaterial);
                ShowImage(icon, reward.icon);
                break;
            default: ShowCommon(reward); break;
        }
    }

    void ShowCommon(UIGameThingInfo reward)
    {
        // Other kinds that come through here never turn the star row on, and it stays hidden from
        // the last Clear.
        if (reward.thing is GameThing.GameHero or GameThing.GameArtifact) SetStar(reward.heroStar);
        // Set on each pass, even to null, so that a tile used again drops the material of its
        // previous reward.
        SetIconMaterial(MaterialOf(reward));
        var isScroll = reward.itemType == UIItemType.Scroll;        // it comes as the frame of a picture that tiles don't show
        ShowImage(icon, isScroll ? reward.frameIcon : reward.icon);
        // A scroll's frame picture has just been used as its icon, so it must not appear a second
        // time as the border.
        if (isScroll || reward.isHideFrame || reward.frameIcon == "") frame.Show(false);
        else ShowImage(frame, reward.frameIcon);
        if (labelQuantity == null) return;
        labelQuantity.Text = reward.context == QUESTION_MARK ? Masked(reward.count) : UIUtility.NumFormat(reward.count);
        // Counts of 0 and 1 show no label, masked or not; 2 is the first that does.
        labelQuantity.Node.Active = !reward.isHideCount && reward.count > 1;
    }

    void ShowRune(UIRuneItemInfo? rune)
    {
        // A rune entry without its data shows none of the rune's parts after a change of kind.
        if (rune is null) return;
        SetStar(rune.rating);
        runeSlot.Show(true);
        if (runeSlot != null) (runeSlot.slot, runeSlot.stats) = (rune.slotIndex, rune.progNumber);
        // The picture comes from the rune's set, and the rune's own frame colour tints it.
        ShowImage(runeIcon, rune.setInfo?.iconStr, rune.frameColor);
        SetFavorite(FavoriteUnitMgr.HasFavoriteUnit(rune.id, FavouriteUnitType.FU_RUNE));
    }

    void ShowTactic(UITacticsItemInfo? tactic)
    {
        if (tactic is null) return;
        SetStar(tactic.rating);
        ShowImage(tacticsIocn, tactic.setInfo?.iconStr, tactic.frameColor);
        // Tactics have a numeric id, whereas the favourites are looked up by text.
        SetFavorite(FavoriteUnitMgr.HasFavoriteUnit(tactic.id.ToString(), FavouriteUnitType.FU_TACTIC));
    }

    /// <summary>
    /// Null stands for no special material. Flat heroes, such as buildings, get it too, and so do
    /// items other than stones.
    /// </summary>
    Material? MaterialOf(UIGameThingInfo reward) => reward.thing switch
    {
        GameThing.GameHero => IsFlat(reward) ? null : heroMaterial,
        GameThing.GameArtifact => artifactMaterial,
        GameThing.GameItem when reward.itemType == UIItemType.Stone => stoneMaterial,
        _ => null,
    };

    /// <summary>Buildings and spells have smaller pictures.</summary>
    static bool IsFlat(UIGameThingInfo reward) => reward.unitClass is UnitClass.STRUCTURE or UnitClass.SPELL && reward.thing is not
        (GameThing.GameRune or GameThing.GameArtifact or GameThing.GameItem or GameThing.GameRuneGen or GameThing.GamePortraitFrame or GameThing.GameTactics or GameThing.GameTacticsGen);

    /// <summary>
    /// Turns the widget on before setting its picture. Without a colour the widget keeps its
    /// present tint, so only callers that pass one change it.
    /// </summary>
    static void ShowImage(Widget? on, string? name, Vector4? colour = null)
    {
        if (on == null) return;
        on.Node.Active = true;
        UIUtility.SetImage(on.Node, name);
        if (colour is { } tint) on.Color = tint;
    }
}
