namespace Quarnel;

/// <summary>The warning before an adventure whose runes would find no room.</summary>
public static class RuneRoom
{
    sealed class Shared { public bool HasAsked; }

    const int RUNE_TAB = 2;

    static Shared S => World.State<Shared>();

    static int Left => PlayerMgr.GetLocalPlayer()?.GetRuneSpace() ?? 0;

    /// <summary>The player is asked once; after that he is only told.</summary>
    /// <returns>The caller may go on at once. Otherwise <paramref name="goOn"/> does, if the player wants.</returns>
    public static bool Warn(bool canAsk, int needed, Action? goOn)
    {
        if (Left >= needed) return true;
        if (S.HasAsked || !canAsk)
        {
            GameUI.Warn("TIP/RUNE_FULL_TIP");
            return true;
        }
        S.HasAsked = true;
        GameUI.Prompt(UIUtility.GetLocal("TIP/RUNE_FULL_DES"), UIUtility.GetLocal("TIP/RUNE_FULL_TITLE"), HandleAnswer,
            UIUtility.GetLocal("TIP/RUNE_FULL_USE"), UIUtility.GetLocal("TIP/RUNE_FULL_CONTINUE"));
        return false;

        void HandleAnswer(UIPromptInfo.CallbackDetail answer)
        {
            switch (answer)
            {
                case UIPromptInfo.CallbackDetail.Yes: GoToRunes(); break;
                case UIPromptInfo.CallbackDetail.No: goOn?.Invoke(); break;
                case UIPromptInfo.CallbackDetail.BackEscape: S.HasAsked = Left > 0; break;
            }
        }
    }

    static void GoToRunes()
    {
        ClientContext.Instance.SwitchTo(ContextNodeType.Manor, new() { IgnoreOnce = true });
        ClientContext.Instance.SwitchIn(ContextNodeType.HeroTempleSelect, new() { DoTrans = false, ForceToTab = RUNE_TAB });
    }
}
