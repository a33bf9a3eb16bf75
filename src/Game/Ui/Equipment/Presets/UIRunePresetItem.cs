/*
 * Binds one rune preset record to its row of slots and handles the rename, save and load buttons
 * for the hero now looked at. SetInfo has to run first: until m_info is set, saving and loading
 * return without effect. Saving puts the worn rune ids into the record, sends a copy through the
 * dialog if something differs, and refills the row. Loading checks for sameness, then bag room,
 * then price, and only then asks the dialog to load by index.
 */
namespace Quarnel;

public sealed class RunePresetInfo
{
    public List<int> runeId = [];
    public int index;
    public string soltName = "";
}

/// <summary>One box of runes: it takes what the hero wears, or gives him what it holds.</summary>
public sealed class UIRunePresetItem : Component
{
    public Label? slotName;
    public UISlotRuneItem[] slotItems = [];
    public Button? btnRename, btnSave, btnLoad;

    List<UIRuneItemInfo> ownItems = [];     // those of its runes that still exist

    public RunePresetInfo? m_info { get; private set; }

    /// <summary>
    /// Found even while inactive, so that an answer from the cost prompt can still reach the
    /// dialog.
    /// </summary>
    GameDialogRunePreset? Dialog => Node.GetUp<GameDialogRunePreset>(inactiveToo: true);

    static int FreeLoads => GameCore.Configuration.GetInt("RunePresetFreeLoadCount", 2);

    public bool SetInfo(RunePresetInfo? info)
    {
        if (info is null) return false;
        m_info = info;
        ShowName(info.soltName);
        // A rune that yields no info drops out at OfType, so ownItems can be shorter than runeId,
        // which keeps the full list.
        ownItems = [.. info.runeId.Select(id => SnapshotUtility.GetRuneItemInfo(PlayerMgr.GetLocalPlayer()?.FindRune(id))).OfType<UIRuneItemInfo>()];
        UISlotRuneItem.Fill(slotItems, ownItems);
        btnLoad?.Enabled = ownItems.Count > 0;
        btnRename?.Enabled = ownItems.Count > 0;
        return true;
    }

    /// <summary>The record takes it too, or the next save would bring the old name back.</summary>
    public void ShowName(string name)
    {
        if (m_info is null) return;
        m_info.soltName = name;
        // An empty name stays empty in the record; only the label falls back to the text with the
        // index.
        slotName.Write(name != "" ? name : UIUtility.Format(UIUtility.GetLocal("RUNE/PRESET_UNNAMED"), m_info.index));
    }

    protected override void OnCreated()
    {
        btnRename?.OnClick.Add(HandleOnBtnRenameClick);
        btnSave?.OnClick.Add(HandleOnBtnSaveClick);
        btnLoad?.OnClick.Add(HandleOnBtnLoadClick);
    }

    void HandleOnBtnRenameClick() => Node.GetUp<GameDialogRunePreset>()?.HandleRuneUpdateNameSelect(this);

    void HandleOnBtnSaveClick()
    {
        var worn = WornRunes.OfCurrentHero();
        if (m_info is null || HeroMgr.GetUnit(worn.HeroId, false) is null) return;
        var stored = PlayerMgr.Instance.presetRune.GetValueOrDefault(m_info.index);
        // A bare hero may not overwrite a stored preset, but an index with nothing stored yet
        // accepts an empty one.
        if (stored is not null && worn.Runes.Count == 0)
        {
            GameUI.Warn("RUNE/PRESET_HERO_HAS_NO_RUNE");
            return;
        }
        m_info.runeId = worn.Ids;
        var preset = new RunePreset { index = m_info.index, soltName = m_info.soltName };
        preset.runeId.AddRange(m_info.runeId);
        // Nothing is sent when the stored runes are the worn ones, in whatever order.
        if (stored is null || !worn.Are(stored.runeId)) Dialog?.Save(preset);
        SetInfo(m_info);
    }

    void HandleOnBtnLoadClick()
    {
        var worn = WornRunes.OfCurrentHero();
        if (m_info is null || HeroMgr.GetUnit(worn.HeroId, false) is null || ownItems.Count == 0) return;
        if (worn.Are(m_info.runeId)) GameUI.Warn("RUNE/HERO_RUNE_SAME_WITH_PRESET");
        else if (!HasRoomToChange(worn, m_info.runeId)) GearRules.Refuse("ERROR/NOT_ENOUGH_SPACE");
        else if (PlayerMgr.Instance.RunePresetLoadIndex < FreeLoads) HandleCostConfirm();
        else LoadRequest();
    }

    /// <summary>What comes out of the bag makes room there for what the hero gives up.</summary>
    static bool HasRoomToChange(WornRunes worn, List<int> wanted)
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player) return false;
        var givenUp = worn.Ids.Except(wanted).Count();
        // If the hero wears 6 runes and 2 of them are wanted, givenUp is 4; with 3 wanted runes
        // found here, unbound or bound to this hero, one free place is enough.
        var takenOut = wanted.Count(id => player.GetRune(id) is { } rune && (rune.soulBind == "" || rune.soulBind == worn.HeroId));
        return givenUp <= takenOut || givenUp - takenOut <= player.GetRuneSpace();
    }

    void LoadRequest()
    {
        // The price grows with each paid load: with the defaults, index 2 gives 1 and costs 10000,
        // index 3 gives 2 and costs 20000.
        var paidLoads = PlayerMgr.Instance.RunePresetLoadIndex - FreeLoads + 1;
        var cost = GameCore.Configuration.GetInt("RunePresetLoadCostBase", 10000) * paidLoads;
        var gold = PlayerMgr.GetLocalPlayer()?.GetResource(ResourceType.ResGoldCurrency);
        GameUI.PromptGemCost("RUNE/LOAD_COST_GOLD_TITLE", "RUNE/LOAD_COST_GOLD_CONTENT", cost, UIUtility.GetGoldIcon(),
            HandleCostConfirm, needLoc: true, canOffer: gold >= cost);
    }

    /// <summary>The button rests until the answer, for each load counts and may cost.</summary>
    void HandleCostConfirm()
    {
        btnLoad?.Enabled = false;
        // m_info cannot be null here, for the load click has checked it and SetInfo never sets it
        // back to null.
        Dialog?.Load(m_info!.index);
    }
}
