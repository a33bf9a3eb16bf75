/*
 * Shows a hero relic or a spell book won from a chest, in two dialogs over one base. The base
 * plays the effect and sound on the node that Gain names, and undoes the display on closing. Each
 * dialog supplies its Gain tile and fills the texts in SetInfo, which OnOpen calls with the info.
 */
namespace Quarnel;

public sealed class UIChestHeroRelicGainInfo
{
    public string id = "", name = "";
    public int star;
    public UIGameThingInfo? stone;
    public bool fromHero;       // the hero was in the company already
}

/// <summary>Shows one thing that has come out of a chest.</summary>
public abstract class GameDialogChestGain : Component
{
    public Label title_relic = null!;
    public Label? relic_desc;
    public Button? buttonClose;
    /// <summary>
    /// Set from outside; dialogName must be the name the dialog was opened under, since Close
    /// passes it to GameUI.
    /// </summary>
    public string dialogName = "", dialogOpenSoundStr = "", relicGainFxStr = "", relicGainSoundStr = "";

    /// <summary>
    /// The tile that appears, on which the base runs its effect and tweens. It is read on enabling,
    /// so the tile field must be assigned by then.
    /// </summary>
    protected abstract Node Gain { get; }

    protected override void OnCreated() => buttonClose?.OnClick.Add(Close);

    protected override void OnEnabled()
    {
        UIUtility.PlayUIFX(relicGainFxStr, relicGainSoundStr, Gain);
        // Close left the node inactive, so a dialog that is shown again has to wake it before its
        // tweens restart.
        Gain.Active = true;
        UIUtility.RestartTweens(Gain);
    }

    void Close()
    {
        UIUtility.PlayTweener(Gain, false);
        Gain.Active = false;
        GameUI.CloseDialog(dialogName);
    }
}

public sealed class GameDialogChestHeroRelicGain : GameDialogChestGain, IGameDialog<UIChestHeroRelicGainInfo>
{
    public Label labelName = null!;
    public StarRating stars = null!;
    public UIInventoryItemStone itemStone = null!;

    protected override Node Gain => itemStone.Node;

    public void OnOpen(UIChestHeroRelicGainInfo info) => SetInfo(info);

    public void SetInfo(UIChestHeroRelicGainInfo info)
    {
        UIUtility.SetLocal(labelName, info.name);
        stars.SetStars(info.star);
        UIUtility.SetLocal(title_relic, "HERO/SUMMON_RELIC_TITLE");
        UIUtility.SetLocal(relic_desc, "HERO/SUMMON_RELIC");
        // The text is written in either case but shows just for a hero who was there before, so a
        // newly won hero has no such line.
        relic_desc.Show(info.fromHero);
        itemStone.SetInfo(info.stone);
        SoundMgr.PlayUISound(dialogOpenSoundStr);
    }
}

public sealed class GameDialogChestSpellBook : GameDialogChestGain, IGameDialog<UIChestSpellBookInfo>
{
    public UIInventoryItemSpell itemSpellBook = null!;

    protected override Node Gain => itemSpellBook.Node;

    public void OnOpen(UIChestSpellBookInfo info) => SetInfo(info);

    public void SetInfo(UIChestSpellBookInfo info)
    {
        // Any type other than trap and barrier gets the spell book title, so a new item type needs
        // its own case to read otherwise.
        UIUtility.SetLocal(title_relic, info.itemType switch
        {
            UIItemType.trap => "SPELL/SUMMON_TRAP_TITLE",
            UIItemType.barrier => "UNIT/SUMMON_BARRIER_TITLE",
            _ => "SPELL/SUMMON_SPELLBOOK_TITLE",
        });
        itemSpellBook.SetInfo(info.spell);
        SoundMgr.PlayUISound(dialogOpenSoundStr);
    }
}
