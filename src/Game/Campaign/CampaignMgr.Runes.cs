namespace Quarnel;

/// <summary>The warning before an adventure whose runes would find no room.</summary>
public sealed partial class CampaignMgr
{
    const int RUNE_TAB = 2;

    static int RuneSpace => PlayerMgr.GetLocalPlayer()?.GetRuneSpace() ?? 0;

    public static bool IsPlayerRuneFull() => RuneSpace <= 0;

    /// <summary>The player is asked once; after that he is only told.</summary>
    /// <returns>The caller may go on at once. Otherwise <paramref name="continueCB"/> does, if the player wants.</returns>
    public static bool RuneFullWarning(bool canDialog, int needSpace, Action? continueCB)
    {
        if (RuneSpace >= needSpace) return true;
        if (!S.runeFullDialogGuide || !canDialog)
        {
            GameUI.Message(UIUtility.GetLocal("TIP/RUNE_FULL_TIP"), GameUI.MessageType.Warning);
            return true;
        }
        S.s_runeWarningContinueCb = continueCB;
        GameUI.Prompt(UIUtility.GetLocal("TIP/RUNE_FULL_DES"), UIUtility.GetLocal("TIP/RUNE_FULL_TITLE"), RuneNoticeCallBack,
            UIUtility.GetLocal("TIP/RUNE_FULL_USE"), UIUtility.GetLocal("TIP/RUNE_FULL_CONTINUE"));
        S.runeFullDialogGuide = false;
        return false;
    }

    static void RuneNoticeCallBack(UIPromptInfo.CallbackDetail detail)
    {
        switch (detail)
        {
            case UIPromptInfo.CallbackDetail.Yes: GuildUseRune(); break;
            case UIPromptInfo.CallbackDetail.No: S.s_runeWarningContinueCb?.Invoke(); break;
            case UIPromptInfo.CallbackDetail.BackEscape: S.runeFullDialogGuide = IsPlayerRuneFull(); break;
        }
    }

    static void GuildUseRune()
    {
        ClientContext.Instance.SwitchTo(ContextNodeType.Manor, new() { Ignore = true });
        ClientContext.Instance.SwitchIn(ContextNodeType.HeroTempleSelect, new() { DoTrans = false, ForceToTab = RUNE_TAB });
    }
}
