/*
 * Edits a recruiting text, keeps it in the settings and sends it to the world's chat. Enabling
 * loads the own alliance and the text, and each change to the text rechecks the buttons.
 * Broadcasting also saves the text and closes the dialog.
 */
namespace Quarnel;

/// <summary>Words with which an alliance looks for friends. They are kept, and called out in the world's chat.</summary>
public sealed class RecruitNewAllies : Component
{
    const string KEY_RECRUIT_NOTICE = "RecruitNotice", KEY_RECRUIT_TIME_NOTICE = "LastRecruitTime";

    public Button? btnSave, btnBroadCast, btnClose;
    public TextInput? allianceChat;

    UIAllianceItemBaseInfo? m_allianceInfo;

    public void HandleSendAllianceMessage()
    {
        if (allianceChat == null || m_allianceInfo is not { } alliance) return;
        // An open alliance gives "J", one that takes applications "A", and the rest an empty code.
        var code = alliance.allianceType switch { AllianceType.AT_OPEN => "J", AllianceType.AT_APPLICATION => "A", _ => "" };
        ChatMgr.Instance.SendWorldLink(ChatMgr.ContructData("recruit", [allianceChat.Value, code, alliance.nameValue]));
        // The player's id leads this key, so each account has its own time, whereas the text's key
        // is shared. It is set before HandleSaveMessage, whose Settings.Save follows.
        Settings.Set(PlayerMgr.GetLocalPlayer()?.m_userId + KEY_RECRUIT_TIME_NOTICE, QUtility.NowSecond);
        HandleSaveMessage();
        HandleCloseDialog();
    }

    public void HandleSaveMessage()
    {
        if (allianceChat == null) return;
        Settings.Set(KEY_RECRUIT_NOTICE, allianceChat.Value);
        Settings.Save();
    }

    public void HandleCloseDialog() => GameUI.CloseDialog("RecruitNewAllies");

    public void HandleBtnDisabled()
    {
        // A missing input counts as no text, too.
        var hasText = allianceChat is { Value: not "" };
        foreach (var button in (Button?[])[btnSave, btnBroadCast])
            if (button != null) button.Enabled = hasText;
    }

    protected override void OnCreated()
    {
        btnSave.OrNone()?.OnClick.Add(HandleSaveMessage);
        btnClose.OrNone()?.OnClick.Add(HandleCloseDialog);
        btnBroadCast.OrNone()?.OnClick.Add(HandleSendAllianceMessage);
        allianceChat.OrNone()?.OnChange.Add(HandleBtnDisabled);
    }

    protected override void OnEnabled()
    {
        m_allianceInfo = AllianceMgr.Instance.GetOwnAllianceInfo();
        if (allianceChat == null) return;
        // A saved text wins even when it is empty; otherwise the alliance's declaration is
        // offered, or nothing without an alliance.
        allianceChat.Value = Settings.Has(KEY_RECRUIT_NOTICE) ? Settings.Text(KEY_RECRUIT_NOTICE) : m_allianceInfo?.declaration ?? "";
        // Called directly, so the buttons are right even if setting the value reports no change.
        HandleBtnDisabled();
    }
}
