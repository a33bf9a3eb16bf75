namespace Quarnel.Engine;

/// <summary>Something that ends some day: a task, a load, an HTTP exchange.</summary>
public interface IPending { bool Done { get; } }

/// <summary>What a resumable task waits for.</summary>
public readonly struct Wait
{
    internal enum Kind : byte { Frame, FrameEnd, Seconds, RealSeconds, Pending }

    internal readonly Kind What;
    internal readonly float Length;
    internal readonly IPending? On;

    Wait(Kind what, float length = 0, IPending? on = null) { What = what; Length = length; On = on; }

    /// <summary>Goes on in the next frame.</summary>
    public static Wait Frame => new(Kind.Frame);
    /// <summary>Goes on once this frame is drawn, in a World without a window too.</summary>
    public static Wait FrameEnd => new(Kind.FrameEnd);
    /// <summary>Game time: it stands still while <see cref="Clock.Scale"/> is 0.</summary>
    public static Wait Seconds(float game) => new(Kind.Seconds, game);
    public static Wait RealSeconds(float real) => new(Kind.RealSeconds, real);
    /// <summary>Goes on in the same step when it is over already.</summary>
    public static Wait For(IPending what) => new(Kind.Pending, 0, what);

    internal bool IsOver => What == Kind.Pending && (On is null || On.Done);
}
