/*
 * Builds the loading screen and the intro story below a given root, one [Sample] method for each
 * look. The loading looks go through Show, which opens a GameScreenLoading with a made-up task and
 * returns the layout found under the root; the story looks make their own layouts.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>The loading screen's looks and the story, for their pictures.</summary>
static class LoadingSamples
{
    [Sample]
    static void Loading(Node root)
    {
        var look = Show(root, UIScreenLoadingPassby.DEFAULT_LAYOUT);
        UIVista.Show(look.images[0], "loading_wendle");
        look.heroCard!.Active = true;
    }

    [Sample]
    static void LoadingTitle(Node root) => Show(root, UIScreenLoadingPassby.TITLE_LAYOUT);

    [Sample]
    static void LoadingPictures(Node root) => Show(root, "AfterIntro");

    [Sample]
    static void Intro(Node root)
    {
        var story = Layouts.Make("LoadingSlide", root).Get<UILoadingSlideCutScene>()!;
        story.Init(replayCallback: static () => { }, endCallback: null);       // keeps its last picture
        story.Ready();
    }

    [Sample]
    static void IntroBook(Node root) => Layouts.Make("LoadingSlideBook", root).Get<UILoadingSlideMgr>()!.SetButtonReady(true);

    static UILoadingScreenLayout Show(Node root, string layout)
    {
        var screen = Layouts.Make("screen Loading", root).Get<GameScreenLoading>()!;
        screen.OnOpen(new UIScreenLoadingPassby(new Journey(), layout, null, null, null));
        // Looked up only after OnOpen, since the layout is named in the passby and not by the
        // screen made above.
        return root.GetDown<UILoadingScreenLayout>()!;
    }

    sealed class Journey : ITask
    {
        public bool TaskHasProgress => true;
        /// <summary>
        /// Fixed, so the bar and the label look alike in each picture: 0.62 is written as 62.0%.
        /// </summary>
        public float TaskProgress => 0.62f;
        public string TaskDescription => "Carrying things in…";
    }
}
