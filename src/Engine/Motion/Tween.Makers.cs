using System.Numerics;

namespace Quarnel.Engine;

public sealed partial class Tween
{
    public static Tween Value(Node on, float from, float to, float seconds, Action<float> step) =>
        new(on, seconds, at => step(float.Lerp(from, to, at)));

    public static Tween Value(Node on, Vector3 from, Vector3 to, float seconds, Action<Vector3> step) =>
        new(on, seconds, at => step(Vector3.Lerp(from, to, at)));

    public static Tween Colour(Node on, Vector4 from, Vector4 to, float seconds, Action<Vector4> step) =>
        new(on, seconds, at => step(Vector4.Lerp(from, to, at)));

    /// <summary>Moves the node from where it stands when the delay is over.</summary>
    public static Tween Move(Node on, Vector3 to, float seconds, bool isLocal = false) => isLocal
        ? FromNow(on, seconds, () => on.LocalPosition, (from, at) => on.LocalPosition = Vector3.Lerp(from, to, at))
        : FromNow(on, seconds, () => on.Position, (from, at) => on.Position = Vector3.Lerp(from, to, at));

    public static Tween Rotate(Node on, Quaternion to, float seconds, bool isLocal = false) => isLocal
        ? FromNow(on, seconds, () => on.LocalRotation, (from, at) => on.LocalRotation = at >= 1 ? to : Quaternion.Slerp(from, to, at))
        : FromNow(on, seconds, () => on.Rotation, (from, at) => on.Rotation = at >= 1 ? to : Quaternion.Slerp(from, to, at));

    public static Tween Scale(Node on, Vector3 to, float seconds) =>
        FromNow(on, seconds, () => on.LocalScale, (from, at) => on.LocalScale = Vector3.Lerp(from, to, at));

    /// <summary>Throws the node about by up to so much on each axis, less and less, and puts it back.</summary>
    public static Tween Shake(Node on, Vector3 amount, float seconds) =>
        FromNow(on, seconds, () => on.LocalPosition, (from, at) => on.LocalPosition = from + amount * Noise(at * seconds) * (1 - at))
            .Eased(Ease.Linear);

    /// <summary>Swells the node by so much and lets it swing back.</summary>
    public static Tween PunchScale(Node on, Vector3 amount, float seconds) =>
        FromNow(on, seconds, () => on.LocalScale, (from, at) => on.LocalScale = from + amount * Swing(at)).Eased(Ease.Linear);

    /// <summary>Turns the node by so many degrees and lets it swing back.</summary>
    public static Tween PunchRotation(Node on, Vector3 degrees, float seconds) =>
        FromNow(on, seconds, () => on.LocalRotation, (from, at) => on.LocalRotation = at >= 1 ? from : from * Turn.By(degrees * Swing(at))).Eased(Ease.Linear);

    static Tween FromNow<T>(Node on, float seconds, Func<T> read, Action<T, float> write) where T : struct
    {
        var from = default(T);
        return new Tween(on, seconds, at => write(from, at)).Before(() => from = read());
    }

    /// <summary>Two and a half swings that die away: nothing at the start and at the end.</summary>
    static float Swing(float at) => at >= 1 ? 0 : MathF.Pow(2, -8 * at) * MathF.Sin(at * 5 * MathF.PI);

    /// <summary>Restless and from -1 to 1 on each axis; it draws nothing from the game's source of chance.</summary>
    static Vector3 Noise(float seconds) => new(
        MathF.Sin(seconds * 71) * MathF.Cos(seconds * 29),
        MathF.Sin(seconds * 83 + 1) * MathF.Cos(seconds * 37),
        MathF.Sin(seconds * 59 + 2) * MathF.Cos(seconds * 43));
}
