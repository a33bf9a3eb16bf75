/*
 * Covers the window while the content is built for the first time. Open makes the view and hands
 * over the build and the action that follows it; the first frame then starts three coroutines.
 * Follow starts the build, shows its progress and begins the game once enough is there, while the
 * two of When each wait for one bundle and then show what came with it.
 */
using Quarnel.Content;
using Quarnel.Content.Lettering;
using Quarnel.Content.Vistas;
using Quarnel.Engine;
using Quarnel.Ui;

namespace Quarnel.Cli;

/// <summary>Tells how far the building of the content is, puts on letters and pictures as they are finished, and goes when the game has begun.</summary>
sealed class Preparation : Component
{
    const int ABOVE_THE_GAME = 200, PICTURES_A_SECOND = 30;
    const float LINE_SECONDS = 2;

    FirstBuild m_build = null!;
    PreparationView m_view = null!;
    Action m_begin = () => { };
    float m_lineDue;

    public static void Open(FirstBuild build, Action begin)
    {
        Fonts.Add(Fonts.TEXT, Typefaces.PlainText);
        var root = Root.Make("Preparation", ABOVE_THE_GAME).Node;
        var preparation = root.Add<Preparation>();
        // These must be set before the first frame, since OnFirstFrame and its coroutines use
        // them.
        preparation.m_build = build;
        preparation.m_begin = begin;
        preparation.m_view = new(root);
    }

    protected override void OnFirstFrame()
    {
        Run(Follow());
        Run(When(ContentPlan.BUILT_IN, ShowName));
        Run(When(VistaJobs.TITLE, ShowTown));
    }

    protected override void OnLateFrame() => m_view.Fit();

    IEnumerator<Wait> Follow()
    {
        var rate = Host.Current.FrameRate;
        Host.Current.FrameRate = PICTURES_A_SECOND;     // without a graphics card, pictures take the cores that build
        yield return Wait.Frame;
        m_build.Begin();
        // Until the builder itself is made, Progress reports zero and no bundle, so the loop goes
        // on.
        while (m_build.Progress is { IsPlayable: false } progress)
        {
            Tell(progress);
            yield return Wait.Frame;
        }
        m_view.ShowProgress(1);
        Host.Current.FrameRate = rate;
        // This loads the first scene, and the view stays until the game's own loading screen can
        // take its place.
        m_begin();
        while (GameUI.CurrentScreen != "Loading") yield return Wait.Frame;
        Node.Destroy(Node);
    }

    void Tell(BuildProgress progress)
    {
        m_view.ShowProgress(progress.ShareToPlay);
        // The bar moves with each call, but a line stays two seconds: a bundle that starts half a
        // second after the last line is named 1.5 seconds later, if it is still current.
        if (Clock.RealNow < m_lineDue) return;
        m_lineDue = Clock.RealNow + LINE_SECONDS;
        m_view.Line = LineFor(progress.Bundle);
    }

    /// <summary>The game's texts are among what is being built.</summary>
    static string LineFor(string bundle) => bundle switch
    {
        "" or ContentPlan.BUILT_IN => "Sharpening the knives…",
        "scene_shared" => "Raising the town…",
        "icons" => "Painting the signs…",
        _ when bundle.StartsWith("sounds") => "Tuning the lutes…",
        _ when bundle.StartsWith("loading") => "Painting the pictures…",
        _ when bundle.Contains("char") => "Carving the company…",
        _ => "Sweeping up the shavings…",
    };

    IEnumerator<Wait> When(string bundle, Action show)
    {
        var ready = m_build.WhenReady(bundle);
        while (!ready.IsCompleted) yield return Wait.Frame;
        // After a failed or cancelled wait nothing is shown, and the error isn't raised here.
        if (ready.IsCompletedSuccessfully) show();
    }

    void ShowName()
    {
        var carried = BuiltContent.Carried();
        Skin.Load(carried);
        ProgramIcon.Show(carried);
        m_view.ShowName();
    }

    void ShowTown()
    {
        if (new CarriedVistas(World.Current.Package).Load(VistaJobs.TITLE, typeof(Texture)) is { } town) m_view.ShowTown(town);
    }
}
