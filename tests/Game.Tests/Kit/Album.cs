using Quarnel.Content;
using Quarnel.Desktop;

namespace Quarnel.Tests;

/// <summary>
/// Photographs each view that a journey comes past, with the game's whole content: tests/Play/album.
/// The journey itself goes on as ever, without a window. Of several players, only the first one's views are taken.
/// </summary>
sealed class Album
{
    /// <summary>Frames between two looks, and how many of them a view has to stand still.</summary>
    const int PACE = 8, STEADY = 3;

    /// <summary>So many looks apart are the pictures of a battle, where nothing stands still.</summary>
    const int BATTLE_PACE = 100;

    static readonly string? s_folder = Environment.GetEnvironmentVariable("QUARNEL_ALBUM");
    static readonly Lazy<string> s_content = new(Build);

    /// <summary>One at a time: only its own World can be drawn in it, and no World in a second one.</summary>
    static (World World, Window Window)? s_studio;
    static Xunit.Sdk.ITest? s_test;

    readonly World m_world;
    readonly HashSet<string> m_taken = [];
    string m_view = "";
    int m_frame, m_steady, m_battle;

    Album(World world) => m_world = world;

    public static bool IsWanted => s_folder is not null;

    /// <summary>In place of the tests' stand-ins.</summary>
    public static void Open(World world)
    {
        world.Package = new BuiltFiles(s_content.Value);
        var carried = BuiltContent.Carried();
        Skin.Load(carried);
        BuiltContent.Offer(carried, new CarriedVistas(world.Package));
        var size = (Environment.GetEnvironmentVariable("QUARNEL_ALBUM_SIZE") ?? "1280x720").Split('x').Select(int.Parse).ToArray();
        Screen.Resize(size[0], size[1]);
        if (s_test == TestContext.Current.Test) return;
        s_test = TestContext.Current.Test;
        world.Frame.On(Phase.Drawing, new Album(world).Look);
    }

    static string Build()
    {
        var folder = Path.GetFullPath("../content", s_folder!);
        new ContentBuilder(folder, ContentPlan.All).Build();
        return folder;
    }

    void Look()
    {
        if (!CharacterLoader.IsEmpty) Thread.Sleep(4);      // a journey's frames pass faster than figures load
        if (Camera.All.Any(static camera => camera.Blur > 0 && camera.Target != null)) Paint();     // what lies behind a dialog is drawn only once
        if (++m_frame % PACE != 0 || GameUI.Objects.OrNone() is not { } objects) return;
        var view = GameUI.CurrentScreen == "CombatNew" ? $"{++m_battle / BATTLE_PACE}" : KindsBelow(objects.Node);
        var name = GameUI.IsAnyDialogOpened ? $"{GameUI.CurrentScreen}_{GameUI.GetCurDialogName()}" : GameUI.CurrentScreen;
        view = $"{name} {view}";
        m_steady = view == m_view ? m_steady + 1 : 0;
        m_view = view;
        if (m_steady < STEADY || GameUI.CurrentScreen is "Loading" or "Empty" || !CharacterLoader.IsEmpty || !m_taken.Add(view)) return;
        var folder = Path.Combine(s_folder!, string.Concat(TestContext.Current.Test!.TestDisplayName.Split('.')[^1].Where(static c => char.IsLetterOrDigit(c) || c == '_')));
        Directory.CreateDirectory(folder);
        PictureFile.Save(Path.Combine(folder, $"{m_taken.Count:00}_{name}.png"), Paint(), Screen.Width, Screen.Height);
    }

    /// <summary>Tells a view from the next one of the same screen by the parts that it shows.</summary>
    static string KindsBelow(Node top) =>
        string.Join(' ', top.GetAllDown<Component>().Select(static part => part.GetType()).Where(static kind => kind.Assembly == typeof(GameCore).Assembly)
            .Select(static kind => kind.Name).Distinct().Order());

    byte[] Paint()
    {
        var (width, height) = (Screen.Width, Screen.Height);
        if (s_studio?.World != m_world)
        {
            s_studio?.Window.Dispose();
            s_studio = (m_world, new("Album", width, height));
            Quality.Current.Samples = 2;
            Screen.Resize(width, height);       // the new window has told its own size
        }
        return s_studio.Value.Window.Drawing.PaintAll(width, height);
    }
}
