using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Quarnel.Desktop;

/// <summary>The native window: its picture, its events, and what the game asks of the system.</summary>
public sealed unsafe class Window : IHost, IDisposable
{
    const SDL_WindowFlags KIND = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;

    readonly SDL_GLContextState* m_context;
    readonly EventReader m_events = new();
    readonly Pace m_pace = new();
    readonly string m_title;
    SDL_Window* m_window;
    int m_swapInterval = int.MinValue;

    /// <exception cref="NotSupportedException">There is no display, or it can't draw; the message says which.</exception>
    public Window(string title, int width, int height)
    {
        m_title = title;
        SDL_SetAppMetadata(title, App.Version, title);      // or the desktop lists it under the runtime's name
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");              // fingers come as fingers, once
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");        // the click that brings the window to the front counts
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw Display.Missing(SDL_GetError());
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, 1);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        var scale = Display.ScaleFor(width, height);
        m_window = SDL_CreateWindow(title, (int)(width * scale), (int)(height * scale), KIND);
        m_context = m_window == null ? null : SDL_GL_CreateContext(m_window);
        if (m_context == null)
        {
            var why = SDL_GetError();
            SDL_Quit();
            throw Display.CannotDraw(why);
        }
        Gl = GL.GetApi(static name => SDL_GL_GetProcAddress(name));
        Drawing = new(Gl);
        Hand = new(this);
        Measure();
        Machine.Describe(Gl);
        if (Drawing.IsSoftware) Quality.Current.Samples = 1;       // without a graphics card each sample costs as much as a pixel
    }

    public WorldDrawing Drawing { get; }
    /// <summary>Plays a player's hand, for tests.</summary>
    public Hand Hand { get; }
    public bool IsClosing { get; private set; }
    public string Driver => $"{SDL_GetCurrentVideoDriver()}, {Gl.GetStringS(StringName.Renderer)}";

    /// <summary>Pixels, which may be finer than the desktop's points.</summary>
    public int Width { get; private set; }
    public int Height { get; private set; }

    internal GL Gl { get; }
    internal float PixelDensity { get; private set; } = 1;

    public string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public bool FullScreen
    {
        get => (SDL_GetWindowFlags(m_window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        set => SDL_SetWindowFullscreen(m_window, value);
    }

    /// <summary>Minimised or covered: nobody sees its pictures.</summary>
    public bool IsHidden => (SDL_GetWindowFlags(m_window) & (SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_OCCLUDED)) != 0;

    /// <summary>Somebody has plugged in loudspeakers, or switched them on.</summary>
    public event Action? SoundDeviceCame;

    public int FrameRate { get => m_pace.Wished; set => m_pace.Wished = value; }

    /// <summary>Tells the World everything that happened since the last call, in order, however short it was.</summary>
    public void Poll()
    {
        m_events.Look();
        SDL_Event happened;
        while (SDL_PollEvent(&happened))
        {
            if (happened.Type is SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_SCALE_CHANGED) Measure();
            if (happened.Type == SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED) SoundDeviceCame?.Invoke();
            if (IsFullScreenKey(happened)) FullScreen = !FullScreen;
            if (m_events.Read(happened, PixelDensity, Width, Height) is not { } input) continue;
            if (input.Kind == InputKind.Quit) IsClosing = true;
            Input.Push(input);
        }
    }

    static bool IsFullScreenKey(in SDL_Event happened) =>
        happened.Type == SDL_EventType.SDL_EVENT_KEY_DOWN && happened.key.key == SDL_Keycode.SDLK_F11 && !happened.key.repeat;

    /// <summary>Draws the World of this thread; <see cref="Present"/> shows it.</summary>
    public void Draw() => Drawing.Draw(new Surface(0, Width, Height));

    /// <summary>Shows the picture, then waits until the next one is due.</summary>
    public void Present()
    {
        if (m_swapInterval != Quality.Current.SwapInterval)
        {
            m_swapInterval = Quality.Current.SwapInterval;
            SDL_GL_SetSwapInterval(m_swapInterval);
        }
        if (Device.MaySleep != SDL_ScreenSaverEnabled())
        {
            if (Device.MaySleep) SDL_EnableScreenSaver();
            else SDL_DisableScreenSaver();
        }
        var isHidden = IsHidden;
        if (!isHidden) SDL_GL_SwapWindow(m_window);
        m_pace.Wait(m_window, isHidden);
    }

    /// <summary>The picture that was drawn last and not yet shown, as a PNG file.</summary>
    public void Save(string path)
    {
        var pixels = new byte[Width * Height * 4];
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        fixed (byte* first = pixels) Gl.ReadPixels(0, 0, (uint)Width, (uint)Height, PixelFormat.Rgba, PixelType.UnsignedByte, first);
        PictureFile.Save(path, pixels, Width, Height, rowsFromTop: false);
    }

    public void Resize(int width, int height)
    {
        if (SDL_GetCurrentVideoDriver() == "offscreen") Replace(width, height);
        else SDL_SetWindowSize(m_window, (int)(width / PixelDensity), (int)(height / PixelDensity));
    }

    /// <summary>The picture by which the desktop shows this window.</summary>
    public void SetIcon(Texture icon)
    {
        fixed (byte* pixels = icon.Pixels)
        {
            var surface = SDL_CreateSurfaceFrom(icon.Width, icon.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, (nint)pixels, icon.Width * 4);
            SDL_SetWindowIcon(m_window, surface);
            SDL_DestroySurface(surface);
        }
    }

    public void StartText(float left, float bottom, float width, float height)
    {
        var area = new SDL_Rect
        {
            x = (int)(left / PixelDensity),
            y = (int)((Height - bottom - height) / PixelDensity),
            w = (int)(width / PixelDensity),
            h = (int)(height / PixelDensity),
        };
        SDL_SetTextInputArea(m_window, &area, 0);
        SDL_StartTextInput(m_window);
    }

    public void StopText() => SDL_StopTextInput(m_window);

    public bool OpenPage(string address) => SDL_OpenURL(address);

    /// <summary>The title shows it, and the desktop's bar is asked to blink.</summary>
    public string? Notice
    {
        set
        {
            SDL_SetWindowTitle(m_window, value ?? m_title);
            SDL_FlashWindow(m_window, value is null ? SDL_FlashOperation.SDL_FLASH_CANCEL : SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
        }
    }

    public void Minimize() => SDL_MinimizeWindow(m_window);

    public void Quit() => IsClosing = true;

    public void Dispose()
    {
        SDL_GL_DestroyContext(m_context);
        SDL_DestroyWindow(m_window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// <summary>Without a screen, a window's pixels stay as many as it was made with. The context goes on, with all that it holds.</summary>
    void Replace(int width, int height)
    {
        var next = SDL_CreateWindow(SDL_GetWindowTitle(m_window), width, height, KIND);
        if (next == null || !SDL_GL_MakeCurrent(next, m_context))
            throw new NotSupportedException($"There is no window of {width} by {height} pixels: {SDL_GetError()}");
        SDL_DestroyWindow(m_window);
        m_window = next;
        Measure();
    }

    void Measure()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(m_window, &width, &height);
        Width = Math.Max(1, width);
        Height = Math.Max(1, height);
        PixelDensity = SDL_GetWindowPixelDensity(m_window);
        Screen.Resize(Width, Height, SDL_GetWindowDisplayScale(m_window));
    }
}
