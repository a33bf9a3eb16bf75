/*
 * Starts the intro from a prefab, waits for the game core and then either hands over to the
 * intro's player or tells the client itself that the core is ready. PlayIntro is the path through
 * it all; replay, end and kill are entries for others, and all of them work on m_slideObj. A
 * failed start never holds up the client, since PlayIntro goes on without the intro.
 */
namespace Quarnel;

/// <summary>The intro runs while the game downloads and starts up; its end lets the client go on.</summary>
public sealed partial class GameScreenLoading
{
    const string KEY_SLIDE_SHOW = "SlideShowPlayed", SLIDE_SHOW_OBJ_NAME = "LoadingSlide";

    Node? m_slideObj;

    /// <summary>
    /// EndSlideShow stores the 1 that stops later intros; the debug key stops them by merely
    /// existing, whatever its value.
    /// </summary>
    public static bool NeedSlideShow() => !Settings.Has("TutorialDebugDisable") && Settings.Int(KEY_SLIDE_SHOW) < 1;

    public static void EndSlideShow() => Settings.Set(KEY_SLIDE_SHOW, 1);

    public bool StartSlideShow()
    {
        var prefab = GameCore.Configuration.Get("LoadingSlide", SLIDE_SHOW_OBJ_NAME);
        if (!Layouts.Has(prefab))
        {
            Log.Info("Faild to load Loading Slide prefab.");
            return false;
        }
        // The slide hangs under the current layout, else under the title layout's node, else under
        // the screen itself.
        m_slideObj = Layouts.Make(prefab, m_currentLayout.OrNone()?.Node ?? Node.Child(UIScreenLoadingPassby.TITLE_LAYOUT) ?? Node);
        m_slideObj.Name = SLIDE_SHOW_OBJ_NAME;
        Node.DestroyNow(m_slideObj.Get<Panel>());        // it is drawn with the screen
        Node.Destroy(gameInfoRoot);
        gameInfoRoot = null;
        // Without a cut scene the prefab must have a UILoadingSlideMgr to count as started; the
        // made node stays in m_slideObj either way.
        if (m_slideObj.Get<UILoadingSlideCutScene>() is not { } player) return m_slideObj.Get<UILoadingSlideMgr>() is not null;
        player.Init(SlideShowReplay, SliderShowEnd);
        return true;
    }

    public void SlideShowReplay()
    {
        // Asked before the kill, because HasPlayer looks at the very node that is destroyed next.
        var hasPlayer = HasPlayer;
        KillSliderShow();
        // With the core not ready yet the button is left alone here, and PlayIntro releases it
        // once its wait is over.
        if (hasPlayer && StartSlideShow() && IsCoreReady) m_slideObj!.Get<UILoadingSlideMgr>()?.SetButtonReady(true);
    }

    public void SliderShowEnd() => m_currentLayout.OrNone()?.OnSliderShowEnd();

    public void KillSliderShow() => Node.Destroy(m_slideObj);

    public void TriggerSliderShowButtonReady()
    {
        m_slideObj.OrNone()?.Get<UILoadingSlideCutScene>()?.Ready();
        m_slideObj.OrNone()?.Get<UILoadingSlideMgr>()?.SetButtonReady(true);
    }

    IEnumerator<Wait> PlayIntro()
    {
        while (ResourceMgr.Instance is not { } resources || !resources.IsUpdating && !(resources.IsDone && IsCoreReady)) yield return Wait.Frame;
        // Reached as soon as resources are updating, or when they are done and the core is ready
        // too, so the intro can cover a download but also plays when there is none.
        var hasStarted = TryStart();
        m_currentLayout.OrNone()?.OnSliderShowBegin(ResourceMgr.Instance is { IsUpdating: true });
        while (!IsCoreReady) yield return Wait.Frame;
        if (hasStarted && HasPlayer)
        {
            TriggerSliderShowButtonReady();     // it tells the client when the player is through
            m_currentLayout.OrNone()?.OnSliderShowReady();
            yield break;
        }
        // Nobody is left to tell the client when to go on, so it is told below at once; a start
        // that gave no player is logged first.
        if (hasStarted) Log.Info(m_slideObj == null ? "slide obj can't be null here!" : $"can't get UILoadingSlideMgr in {m_slideObj}");
        ClientControl.Instance?.OnGameCoreReady();
    }

    /// <summary>The story plays by itself, or the player turns its pages.</summary>
    bool HasPlayer => m_slideObj.OrNone() is { } slide && (slide.Get<UILoadingSlideCutScene>() is not null || slide.Get<UILoadingSlideMgr>() is not null);

    internal static bool IsCoreReady => GameCore.Instance is { IsReady: true };

    bool TryStart()
    {
        // An exception counts as no intro, so PlayIntro runs on to its end and the client still
        // hears of the core.
        try { return StartSlideShow(); }
        catch (Exception e)
        {
            Log.Info($"Start SlideShow Failed!{e}");
            return false;
        }
    }
}
