namespace Quarnel.Engine;

/// <summary>The running program, as the game sees it.</summary>
public static class App
{
    sealed class Shared { public string Version = typeof(App).Assembly.GetName().Version!.ToString(3); }

    public static string Version { get => World.State<Shared>().Version; set => World.State<Shared>().Version = value; }

    /// <summary>The program's name among all programs.</summary>
    public static string Identifier => "net.quarnel.client";

    /// <summary>True from the moment the program begins to end; tear-down that would only tidy up may be skipped.</summary>
    public static bool IsQuitting => World.Current.IsClosing;

    /// <summary>Wished pictures a second; 0 as the screen shows them.</summary>
    public static int FrameRate { get => Host.Current.FrameRate; set => Host.Current.FrameRate = value; }

    /// <summary>The folder of what came with the program, as the start of an address for <see cref="HttpCall"/>.</summary>
    public static string PackageFolder => World.Current.Package.Address;

    public static void Quit() => Host.Current.Quit();

    /// <summary>Puts the game aside; it goes on when the player takes it up again.</summary>
    public static void Minimize() => Host.Current.Minimize();

    /// <summary>Opens a web page outside the game and answers whether it did. Only web addresses: others could start programs.</summary>
    public static bool OpenPage(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || page.Scheme is not ("http" or "https"))
        {
            Log.Warn($"\"{address}\" is no web page and stays closed.");
            return false;
        }
        return Host.Current.OpenPage(page.AbsoluteUri);
    }

    /// <summary>Called when the program goes to the background or comes back.</summary>
    public static void TellPaused(bool paused) => World.Current.Tell(component => component.OnAppPaused(paused));

    public static void TellFocused(bool focused) => World.Current.Tell(component => component.OnAppFocused(focused));
}
