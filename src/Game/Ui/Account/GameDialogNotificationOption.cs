/*
 * Shows the reminder switches as they stand in Settings and writes them back when the close button
 * is pressed. Switches ties each toggle to its keys, and both SetValue and OnToggleChange go
 * through it, so a new reminder needs only its field and a row there. Flipping a toggle stores
 * nothing by itself; a dialog that goes away by another path loses the changes.
 */
using static net.quarnel.proto.PushAction;

namespace Quarnel;

/// <summary>The dialog "NotificationOption": which reminders the player wants. Only its close button keeps what he has set.</summary>
public sealed class GameDialogNotificationOption : Component, IGameDialog
{
    public Button? btnClose;
    public Toggle? btnDaily, btnFood, btnMerchant, btnPvpticket, btnWorldBoss, btnTournamentRegistration, btnAllianceWar, btnAllianceMiniBoss, btnPvpLose;
    public Node? pushRoot, noteRoot;

    /// <summary>Each switch with its keys; the last one says how it stands.</summary>
    IEnumerable<(Toggle? Toggle, string[] Keys)> Switches =>
    [
        (btnDaily, ["NotificationDaily"]),
        (btnFood, ["NotificationFood"]),
        (btnMerchant, ["NotificationMerchant"]),
        (btnPvpticket, ["NotificationPvpTicket"]),
        (btnWorldBoss, [KeyOf(PA_WORLD_BOSS)]),
        (btnTournamentRegistration, [KeyOf(PA_TOURNAMENT_REGISTRATION_BEGIN)]),
        (btnAllianceMiniBoss, [KeyOf(PA_ALLIANCE_MINIBOSS_SPWAN)]),
        (btnPvpLose, [KeyOf(PA_PVP_LOSE_NODE)]),
        (btnAllianceWar, [KeyOf(PA_ALLIANCE_WAR_CAPTURED), KeyOf(PA_ALLIANCE_WAR_DECLARE), KeyOf(PA_ALLIANCE_WAR_START)]),
    ];

    public bool OnOpen(object? passby) => false;

    protected override void OnCreated()
    {
        btnClose?.OnClick.Add(HandleOnClose);
        var hasPush = OutsideServices.Push is not NoPush;
        pushRoot.Show(hasPush);
        noteRoot.Show(!hasPush);
        // The whole row is hidden unless the configuration turns it on. A hidden toggle is still
        // filled by SetValue and stored on closing.
        btnTournamentRegistration?.Node.Parent?.Active = GameCore.Configuration.GetBool("NotificationOptionTournamentRegistration", false);
        btnAllianceWar?.Node.Parent?.Active = GameCore.Configuration.GetBool("NotificationOptionAllianceWar", false);
        SetValue();
    }

    void SetValue()
    {
        var usual = NotificationMgr.NotificationOptionDefaultValue ? 1 : 0;
        // A key that was never stored counts as the usual value. The alliance war toggle has three
        // keys and shows the third, PA_ALLIANCE_WAR_START.
        foreach (var (toggle, keys) in Switches) toggle?.Value = Settings.Int(keys[^1], usual) > 0;
    }

    void OnToggleChange()
    {
        foreach (var (toggle, keys) in Switches)
        {
            // A toggle missing from the layout leaves its stored keys untouched.
            if (toggle is null) continue;
            foreach (var key in keys) Settings.Set(key, toggle.Value ? 1 : 0);
        }
    }

    void HandleOnClose()
    {
        // Stores the switches first, so that the sync below runs with the new values in Settings.
        OnToggleChange();
        if (btnDaily is { Value: true } || btnFood is { Value: true } || btnMerchant is { Value: true } || btnPvpticket is { Value: true })
            NotificationMgr.EnableNotifications();      // whoever wants one allows it, whatever he said when he was asked
        NotificationMgr.SyncNotificationSwitchTags();
        GameUI.CloseDialog("NotificationOption");
    }

    /// <summary>
    /// Joins the action's name and the common suffix, so renaming an action in the enum would lose
    /// the stored choice.
    /// </summary>
    static string KeyOf(PushAction action) => action + NotificationMgr.s_FilterEnable;
}
