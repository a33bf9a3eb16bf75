/*
 * Ties the client to the level manager's loading events. When a load begins it picks a layout from
 * the two level names and, if asked, brings up the loading screen; when it ends it waits for the
 * interface to be idle and then reports the change of mode as done.
 */
namespace Quarnel;

public sealed partial class ClientControl
{
    const string INTRO = "CutSceneMaster", OPENING_BATTLE = "Reg00_EpicBattle", SECOND_CUT_SCENE = "Cutscene02";

    void ListenToLevelMgr()
    {
        // Removing before adding keeps a single subscription however often this is called.
        LevelMgr.Instance.onLoadingBegin -= HandleOnLoadingBegin;
        LevelMgr.Instance.onLoadingBegin += HandleOnLoadingBegin;
        LevelMgr.Instance.onLoadingEnd -= HandleOnLoadingEnd;
        LevelMgr.Instance.onLoadingEnd += HandleOnLoadingEnd;
    }

    public void HandleOnLoadingBegin(string newLevel, string previousLevel, bool showLoadingScreen)
    {
        if (previousLevel == SECOND_CUT_SCENE) ReleaseSecondCutScene();
        // The first match wins: from the intro to the opening battle gives "AfterIntro", not
        // "BeforeEpicBattle".
        var (layout, transition) = ChooseLayout(newLevel, previousLevel);
        var heroInfo = GetLoadingHeroInfo();
        m_firstLoadCity = false;
        if (showLoadingScreen) Run(ShowLoading(new(LevelMgr.Instance, layout, null, null, heroInfo), transition));
    }

    /// <summary>A dialog may just be opening. Without the loading screen the player could still leave the old one.</summary>
    static IEnumerator<Wait> ShowLoading(UIScreenLoadingPassby journey, bool transition)
    {
        // Remembered before the wait: if another screen has come up by the time the interface is
        // idle, the loading screen is not put over it.
        var screen = GameUI.CurrentScreen;
        while (!GameUI.IsIdle) yield return Wait.Frame;
        if (GameUI.CurrentScreen == screen) GameUI.SwitchScreen("Loading", transition, journey, "levelmgr_onloadingbegin");
    }

    /// <summary>Where the player comes from matters more than where he goes.</summary>
    static (string Layout, bool Transition) ChooseLayout(string newLevel, string previousLevel) => (previousLevel, newLevel) switch
    {
        (INTRO, _) => ("AfterIntro", false),
        (OPENING_BATTLE, _) => ("AfterEpicBattle", false),
        (SECOND_CUT_SCENE, _) => ("After2ndCut", false),
        (_, INTRO) => (UIScreenLoadingPassby.TITLE_LAYOUT, false),
        (_, OPENING_BATTLE) => ("BeforeEpicBattle", false),
        _ => (UIScreenLoadingPassby.DEFAULT_LAYOUT, true),
    };

    static void ReleaseSecondCutScene()
    {
        LevelMgr.Instance.ClearCache();
        CharacterDef.RemoveCachedContains("_HC017_");
        CharacterDef.RemoveCachedContains("_HC018_");
        FXMgr.ClearCache();
    }

    void HandleOnLoadingEnd(string level) => Run(CheckUIAndContinueProcess());

    IEnumerator<Wait> CheckUIAndContinueProcess()
    {
        while (!GameUI.IsIdle) yield return Wait.Frame;
        IsChangingMode = false;
        // The callback is taken out and the field cleared before the call, so it runs once, and a
        // new one that it registers itself is not wiped. IsChangingMode is already false by then.
        var callback = S.s_onChangedCallback;
        S.s_onChangedCallback = null;
        callback?.Invoke();
    }
}
