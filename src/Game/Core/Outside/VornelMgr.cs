/*
 * Takes in a recommended quality level, gives it to GameQualities and remembers its text as the
 * segment name. GotSettings parses the answer and ends in SetSegmentName, which stores a change
 * and tells the server of it. The constructor sets a flag in the World's state, without which the
 * snapshot and override methods stay silent; those two only write to the log.
 */
namespace Quarnel;

/// <summary>Takes part in tuning from afar: a service may recommend a quality for machines like this one.</summary>
public sealed class VornelMgr
{
    const string KEY_SEGMENT_NAME = "SegmentName";

    sealed class Shared { public bool s_init; }

    public sealed class MySettings
    {
        public float TroopCapFactor;
        public string RecommendedQualityLevel = "Unknown";
    }

    static Shared S => World.State<Shared>();

    public VornelMgr(string buildVersion, bool sandbox)
    {
        S.s_init = true;
        Log.Info("Vornel init.");
        Log.Info($"No tuning service is connected to version {buildVersion}, sandbox={sandbox}.");
    }

    public static void StartTimedSnapshot(string snapshotName, long duration)
    {
        if (duration > 0 && !string.IsNullOrEmpty(snapshotName) && S.s_init)
            Log.Info($"VornelMgr StartTimedSnapshot \"{snapshotName}\" duration={duration}");
    }

    public static void OnPlayerSetQualityLevel()
    {
        if (S.s_init) Log.Info("VornelMgr SetPlayerOverride");
    }

    /// <summary>The service's answer. A device in no segment gets none.</summary>
    public static void GotSettings(string settingsJson, bool isBaseline, string? segmentName)
    {
        Log.Info($"Vornel got settings: isBaseline={isBaseline}, segmentName={segmentName}, settingsJson={settingsJson}");
        // A baseline answer clears the stored segment but leaves the recommended quality as it is.
        if (isBaseline)
        {
            SetSegmentName(null);
            return;
        }
        MySettings settings;
        try { settings = Json.Read<MySettings>(settingsJson); }
        catch (Exception e) when (e is FormatException or InvalidCastException)
        {
            Log.Warn($"VornelMgr exception parsing settingsJson: {e.Message}");
            // Settings that can't be parsed change nothing: quality and segment both stay.
            return;
        }
        var level = settings.RecommendedQualityLevel;
        // An unknown level name leaves the former recommendation in place.
        if (Enum.TryParse(level, out GameQualities.QualityLevel recommended)) GameQualities.RecommendedQualityLevel = recommended;
        else Log.Warn($"VornelMgr exception parsing RecommendedQualityLevel \"{level}\": there is no such level");
        SetSegmentName(level);
    }

    public static void SetSegmentName(string? segmentName)
    {
        segmentName ??= "";
        // An unchanged name causes neither a write nor a message, so repeated answers cost
        // nothing. Null counts as empty, which deletes the key and still sends the empty value to
        // the server.
        if (Settings.Text(KEY_SEGMENT_NAME) == segmentName) return;
        if (segmentName == "") Settings.Delete(KEY_SEGMENT_NAME);
        else Settings.Set(KEY_SEGMENT_NAME, segmentName);
        if (GameCore.Configuration.GetBool("RecordSegmentNameToBI", true))
            QNetworkClient.Ask(MessageId.MSG_BI_TAG_REQ, new MsgBITagReq { key = "game-vornel_segment", value = segmentName });
    }
}
