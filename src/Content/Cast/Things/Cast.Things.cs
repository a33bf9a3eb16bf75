namespace Quarnel.Content;

// Things have two bones: what stands, and what moves.
public static partial class Cast
{
    internal static Figure Thing(float top, float back = 0, bool opens = false) =>
        new(new Rig(FormattableString.Invariant($"root - 0 0 0\ntop root 0 {top} {back}"), "root 0")) { Opens = opens };
}
