/*
 * Presents a bridge with no page behind it: Instance is null, and WhenReady leaves a note without
 * keeping the callback.
 */
namespace Quarnel;

public sealed partial class QMirevant
{
    public static QMirevant? Instance => null;

    public int userId => -1;

    public string userName => "";

    public string gameAuthToken => "";

    public bool isGuest => true;

    public bool isReady => false;

    public static void WhenReady(Action callback) => Unbuilt.Note("QMirevant.WhenReady");
}
