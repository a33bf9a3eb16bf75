/*
 * Fills one corner label with the version once the game core exists, and again with the user's id
 * in front once the client reports a login. One coroutine, started on the first frame, does both
 * waits, and the label stays off until the first text is ready. When the configuration turns the
 * watermark off, the whole node is destroyed instead.
 */
namespace Quarnel;

/// <summary>The build's version in a corner, behind the player's id once he is logged in.</summary>
public sealed class GamePanelWatermark : Component
{
    public Label? label;

    protected override void OnCreated()
    {
        if (label != null) label.Enabled = false;
    }

    protected override void OnFirstFrame() => Run(Fill());

    IEnumerator<Wait> Fill()
    {
        while (GameCore.Instance is null) yield return Wait.Frame;
        var config = GameCore.Configuration;
        if (!config.GetBool("DisplayVersionWatermark", true))
        {
            Node.Destroy(Node);
            yield break;
        }
        var version = VersionText(config);
        Show(version);
        if (!config.GetBool("DisplayUserId", true)) yield break;
        while (QNetworkClient.Instance is not { } client || !client.IsLogin()) yield return Wait.Frame;
        Show(UIUtility.Format("{0}@{1}", QNetworkClient.Instance!.UserId, version));
    }

    static string VersionText(Configurations config)
    {
        var (build, code) = (config.Get("BuildName", ""), config.GetInt("CodeVersion", 0));
        var hasBuild = build != "" && config.GetBool("DisplayBuildName", true);
        // Build "dev", bundle version 1.2 and code 7 give dev_1.2(7); an empty build name or a
        // zero code drops its part whatever the flags say.
        var text = hasBuild ? UIUtility.Format("{0}_{1}", build, GameCore.BundleVersion) : GameCore.BundleVersion;
        return code != 0 && config.GetBool("DisplayCodeVersion", true) ? UIUtility.Format("{0}({1})", text, code) : text;
    }

    void Show(string text)
    {
        if (label == null) return;
        label.Enabled = true;
        label.Text = text;
    }
}
