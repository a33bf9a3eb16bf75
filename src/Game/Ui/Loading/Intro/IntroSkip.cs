namespace Quarnel;

/// <summary>The way out of the story, for both of its players.</summary>
static class IntroSkip
{
    /// <summary>Asks nothing while the game behind the story is not ready.</summary>
    /// <param name="story">One that plays by itself, and waits for the answer.</param>
    public static void Ask(Action skip, CutScene? story = null)
    {
        if (!GameScreenLoading.IsCoreReady) return;
        story?.Rate = 0;
        GameUI.PettyPrompt(UIUtility.GetLocal("INTRO/SKIP_CONTEXT"), UIUtility.GetLocal("INTRO/SKIP_TITLE"), (bool yes) =>
        {
            story.OrNone()?.Rate = 1;
            if (yes) skip();
        });
    }
}
