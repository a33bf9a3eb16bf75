namespace Quarnel;

/// <summary>The way out of the story, for both of its players.</summary>
static class IntroSkip
{
    /// <summary>Asks nothing while the game behind the story is not ready.</summary>
    public static void Ask(Action skip)
    {
        if (!GameScreenLoading.IsCoreReady) return;
        GameUI.PettyPrompt(UIUtility.GetLocal("INTRO/SKIP_CONTEXT"), UIUtility.GetLocal("INTRO/SKIP_TITLE"), (bool yes) =>
        {
            if (yes) skip();
        });
    }
}
