/*
 * Accepts calls to start, end and switch blurring without any effect; Enabled can be written but
 * not read.
 */
namespace Quarnel;

public sealed partial class UIScreenBlur : Component
{
    public static void Init(Node obj) { }
    public static void Fini(Node obj) { }
    public static void DisableCamera() { }

    public static new bool Enabled { set { } }

    public static void Reset() { }
}
