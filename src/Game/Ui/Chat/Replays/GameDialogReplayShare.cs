/*
 * Lets the player choose an audience for a battle and reports the choice through confirmCallback.
 * World and Alliance go through Confirm, while closing reports None, so the caller hears of a
 * refusal too. Sharing online takes another way: it requests an instant replay, sets isShareOnline
 * and never calls the callback.
 */
namespace Quarnel;

/// <summary>Asks to whom a battle is to be shown.</summary>
public sealed class GameDialogReplayShare : Component, IGameDialog<UIReplayShare>
{
    const string NAME = "ReplayShare";

    public Button buttonWorld = null!, buttonAlliance = null!, buttonClose = null!;
    public Button? buttonShareOnline;
    public Label? labelBattle;

    UIReplayShare? m_info;

    public void OnOpen(UIReplayShare info)
    {
        m_info = info;
        SetContent(info);
    }

    public void OnButtonWorldClick() => Confirm(ChatWindowType.World);

    public void OnButtonAllianceClick() => Confirm(ChatWindowType.Alliance);

    public void OnButtonCancelClick()
    {
        GameUI.CloseDialog(NAME);
        // The callback runs after the dialog has closed, whereas Confirm calls it before closing.
        m_info?.confirmCallback?.Invoke(ChatWindowType.None);
    }

    /// <summary>Plays the battle once more, for a film.</summary>
    public void OnButtonShareOnlineClick()
    {
        if (m_info is not { } info) return;
        BattleHistoryMgr.Instance.RequestCombatReplay(ReplayMode.RM_InstantReplay, info.battleId);
        CombatMgr.Instance.isShareOnline = true;
        GameUI.CloseDialog(NAME);
        // The battle's report is closed along with this dialog.
        GameUI.CloseDialog("CombatReportStats");
    }

    protected override void OnCreated()
    {
        buttonWorld.OnClick.Add(OnButtonWorldClick);
        buttonAlliance.OnClick.Add(OnButtonAllianceClick);
        buttonClose.OnClick.Add(OnButtonCancelClick);
        buttonShareOnline?.OnClick.Add(OnButtonShareOnlineClick);
    }

    void SetContent(UIReplayShare info)
    {
        labelBattle.Write(info.battleName);
        // The caller decides whether the alliance may be chosen, and the button is only disabled,
        // not hidden.
        buttonAlliance.Enabled = info.shareAllianceable;
        buttonShareOnline?.Enabled = ReplayMgr.IsEnabled;
    }

    void Confirm(ChatWindowType window)
    {
        // Without a callback the choice goes nowhere and the dialog stays open.
        if (m_info?.confirmCallback is not { } confirm) return;
        confirm(window);
        GameUI.CloseDialog(NAME);
    }
}
