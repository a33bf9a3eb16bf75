/*
 * Writes the device's data, the recorded samples and the frame rates into a text report and sends
 * it to the configured server. UploadProfilerInfo sends on demand; CheckForUploadProfilerInfo
 * sends only after MarkProfilerInfoForUpload and with the configuration's consent. Both use
 * Upload, which chooses between a form post and FTP by the server's address and leaves the waiting
 * to Await. The samples and the two upload flags live in the shared state S.
 */
using System.Text;

namespace Quarnel;

/// <summary>The profiler's report and its way to a server. Which one, the configuration says; by itself it names none.</summary>
public static partial class DebugUtility
{
    /// <summary>
    /// Marks where the form's part begins and ends, so this text must not occur as a delimiter line
    /// within the report.
    /// </summary>
    const string BOUNDARY = "quarnel-profiler-report";

    /// <summary>Answers whether the report is on its way. The log tells what the server has said to it.</summary>
    public static bool UploadProfilerInfo() => Upload(static _ => { });

    /// <summary>The next look sends the report by itself, if the configuration allows that.</summary>
    public static void MarkProfilerInfoForUpload() => S.s_profilerInfoReadyForUpload = true;

    public static void CheckForUploadProfilerInfo()
    {
        var s = S;
        // Once an automatic upload has succeeded, s_profilerInfoUpload holds back further ones;
        // UploadProfilerInfo does not look at it.
        if (!s.s_profilerInfoReadyForUpload || s.s_profilerInfoUpload || !GameCore.Configuration.GetBool("AutoUploadProfilerInfo", false)) return;
        // The mark is cleared when a transfer has started. If Upload answers false, for instance
        // because no server is set, the mark stays and the next call tries again.
        s.s_profilerInfoReadyForUpload = !Upload(isDone => s.s_profilerInfoUpload = isDone);
    }

    static bool Upload(Action<bool> onEnd)
    {
        // Only samples count here: frame rates alone do not make a report worth sending.
        if (S.s_profileInfo.Count == 0)
        {
            Log.Warn("No profiler info!");
            return false;
        }
        var config = GameCore.Configuration;
        var server = config.Get("ProfilerUploadServer", "");
        if (server == "")
        {
            Log.Warn("Failed to upload profiler info: ProfilerUploadServer is not set!");
            return false;
        }
        // Catches what goes wrong while the report is written or the transfer is started. Failures
        // during the transfer show up later, in upload.Error.
        try
        {
            // ASCII has no letters with accents, so such a letter in a sample's name arrives as a
            // question mark.
            var (name, report) = (FileName(), Encoding.ASCII.GetBytes(WriteReport()));
            // Whatever does not begin with one of the two web schemes goes to FTP, even a bare
            // host name, to which FtpUtil adds the scheme.
            IUpload upload = server.StartsWith("http://", StringComparison.Ordinal) || server.StartsWith("https://", StringComparison.Ordinal)
                ? PostForm(server, config.Get("ProfilerUploadField", "file"), name, report)
                : FtpUtil.Upload(name, report, server, config.Get("ProfilerUploadUsername", ""), config.Get("ProfilerUploadPassword", ""), config.Get("ProfilerUploadPath", ""));
            // The transfer is awaited over many frames, so the true returned below means started,
            // not delivered.
            GameCore.Instance!.Run(Await(upload, onEnd));
            return true;
        }
        catch (Exception e)
        {
            Log.Exception(e);
            return false;
        }
    }

    static IEnumerator<Wait> Await(IUpload upload, Action<bool> onEnd)
    {
        while (!upload.Done) yield return Wait.Frame;
        if (upload.Error == "") Log.Info("Profiler info uploaed.");
        else Log.Error("Error uploading file: " + upload.Error);
        // Called after success and failure alike, so the caller learns the outcome in either case.
        onEnd(upload.Error == "");
    }

    static HttpCall PostForm(string server, string field, string name, byte[] report)
    {
        // The empty line at the end separates the part's headers from its content; without it the
        // server would take the report for more headers.
        var head = $"--{BOUNDARY}\r\nContent-Disposition: form-data; name=\"{field}\"; filename=\"{name}\"\r\nContent-Type: text/csv\r\n\r\n";
        // The report's bytes go in unchanged, and the two hyphens after the last boundary close
        // the form.
        byte[] body = [.. Encoding.UTF8.GetBytes(head), .. report, .. Encoding.ASCII.GetBytes($"\r\n--{BOUNDARY}--\r\n")];
        return HttpCall.Post(server, body, new Dictionary<string, string> { ["Content-Type"] = "multipart/form-data; boundary=" + BOUNDARY });
    }

    static string FileName()
    {
        // Model "Abc 1", account 42 and version 1 at second 1000 give "ABC 1_42_V1_1000.csv";
        // without a login the account and its underscore are left out.
        var account = QAccount.IsLogin ? "_" + QAccount.AccountId : "";
        var version = GameCore.Configuration.Get("ProfilerVersion", "1");
        return FtpUtil.EscapeFileName($"{Device.Model.ToUpperInvariant()}{account}_V{version}_{FtpUtil.GetUnixTimestamp()}.csv");
    }

    static string WriteReport()
    {
        var config = GameCore.Configuration;
        var text = new StringBuilder();
        Line("BundleIdentifier: ", App.Identifier);
        Line("BuildName: ", config["BuildName"]);
        Line("AppVersion: ", App.Version);
        Line("CodeVersion: ", config["CodeVersion"]);
        if (QAccount.IsLogin) Line("AccountId: ", QAccount.AccountId);
        Line("DeviceModel: ", Device.Model);
        Line("ProcessorType: ", Device.Model);
        Line("ProcessorCount: ", Device.Processors);
        Line("SystemMemorySize: ", Device.MemoryMB);
        Line("GraphicsDeviceName: ", Device.Graphics);
        // Takes the first word of the graphics name as the vendor, or the whole name if it has no
        // space.
        Line("GraphicsDeviceVendor: ", Device.Graphics.Split(' ')[0]);
        Line("GraphicsMemorySize: ", Device.GraphicsMB);
        Line("GraphicsShaderLevel: ", Device.ShaderLevel);
        Line("GraphicsMultiThreaded: ", false);
        foreach (var ability in (string[])["SupportsImageEffects: ", "SupportsRenderTextures: ", "SupportsShadows: "]) Line(ability, true);
        Line("NpotSupport: ", "Full");
        Line("SupportsVibration: ", false);
        Line("", "");
        Line("DeviceProbePass: ", DeviceProbe.Probe());
        Line("", "");
        Line("QualityLevel: ", GameQualities.Level);
        Line("Resolution: ", $"{Screen.Width}x{Screen.Height}");
        Line("", "");
        Line("///= Profiling =////////////////////", "");
        Line("Name,Count,Total,Average,Latest", "");
        // Sorted by name so that reports can be compared line by line. The average cannot divide
        // by zero, since AddSample counts each entry as soon as it makes it.
        foreach (var info in S.s_profileInfo.Values.OrderBy(static info => info.name, StringComparer.Ordinal))
            Line("", string.Format("{0},{1},{2:f6},{3:f6},{4:f6}", info.name, info.count, info.totalTime, info.totalTime / info.count, info.latestTime));
        Line("", "");
        Line("///= FPS =////////////////////", "");
        Line("Name,Min,Max,Average", "");
        foreach (var info in S.s_fpsInfo.OrderBy(static info => info.name, StringComparer.Ordinal))
            Line("", string.Format("{0},{1:f1},{2:f1},{3:f1}", info.name, info.min, info.max, info.average));
        return text.ToString();

        // A null value adds nothing after the label, and two empty texts make the blank line
        // between sections.
        void Line(string label, object? value) => text.Append(label).Append(value).Append('\n');
    }
}
