namespace Quarnel.Engine;

/// <summary>What a World asks of the program round it. Without a window the quiet one answers.</summary>
public interface IHost
{
    string Clipboard { get; set; }
    bool FullScreen { get; set; }
    int FrameRate { get; set; }                 // wished pictures a second, 0 = as the screen
    /// <summary>Nobody sees the window, so no pictures are drawn.</summary>
    bool IsHidden { get; }

    /// <summary>Opens the system's text entry beside a rectangle in pixels, so that composition shows in the right place.</summary>
    void StartText(float left, float bottom, float width, float height);
    void StopText();
    /// <summary>Answers whether there was a browser for it. <see cref="App.OpenPage"/> has made sure that it is a web page.</summary>
    bool OpenPage(string address);
    /// <summary>Gives the window a size in pixels.</summary>
    void Resize(int width, int height);
    void Minimize();
    /// <summary>A word to a player who looks elsewhere; null takes it back.</summary>
    string? Notice { set; }
    void Quit();
}

public sealed class QuietHost : IHost
{
    public string Clipboard { get; set; } = "";
    public bool FullScreen { get; set; }
    public int FrameRate { get; set; }
    public bool HasQuit { get; private set; }
    public bool IsHidden { get; set; }
    public bool HasBrowser { get; set; } = true;
    public string LastPage { get; private set; } = "";
    public string? Notice { get; set; }

    public void StartText(float left, float bottom, float width, float height) { }
    public void StopText() { }

    public bool OpenPage(string address)
    {
        if (HasBrowser) LastPage = address;
        return HasBrowser;
    }

    public void Resize(int width, int height) => Screen.Resize(width, height);
    public void Minimize() => IsHidden = true;
    public void Quit() => HasQuit = true;
}
