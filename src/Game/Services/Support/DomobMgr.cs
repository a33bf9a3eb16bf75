/*
 * Reports an installation to an advertising service over HTTP. The first use of Instance creates
 * the node; OnCreated reads the keys and asks for the advertising identifier, which
 * HandleAdvertisingId stores when it comes. Active starts WaitForActive, which waits for that
 * identifier, requests the address built by ReportAddress and signed by GetSign, and calls
 * RecordSuccess if the reply confirms it. Any failure leaves the setting unwritten, so a later
 * Active tries again.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Quarnel;

/// <summary>Tells an advertiser once that his advertisement has brought an installation. Without the edition's keys it does nothing.</summary>
public sealed class DomobMgr : Component
{
    const string SUCCESS = "DomobCallbackSuccess";
    const int MOST_WAITS = 10;
    const float WAIT = 0.5f, TIMEOUT = 3;

    sealed class Shared { public DomobMgr? s_instance; }

    string m_appKey = "", m_signKey = "", m_ifa = "", m_sign = "";
    bool m_active;

    public static DomobMgr Instance => World.State<Shared>().s_instance.OrNone() ?? (World.State<Shared>().s_instance = Node.Kept("DomobMgr").Add<DomobMgr>());

#pragma warning disable CA5351 // it marks a message as that service wants it marked, and guards nothing of ours
    /// <summary>
    /// Gives 32 hexadecimal digits in capitals. Characters outside ASCII are hashed as question
    /// marks.
    /// </summary>
    public static string CreateMD5(string input) => Convert.ToHexString(MD5.HashData(Encoding.ASCII.GetBytes(input)));
#pragma warning restore CA5351

    /// <summary>The device's advertising identifier; empty until the device has told it.</summary>
    public string GetIDFA()
    {
        // Each call asks again while the identifier is unknown, and returns whatever is held by
        // then.
        if (m_ifa == "") OutsideServices.Installs.AskAdvertisingId(HandleAdvertisingId);
        return m_ifa;
    }

    public string? GetSign()
    {
        // Computed once and then kept. The identifier has to be known first, and the order of the
        // three joined texts decides the hash.
        if (m_ifa != "") return m_sign = m_sign == "" ? CreateMD5(m_appKey + m_ifa + m_signKey) : m_sign;
        Log.Warn("[DomobMgr] Fail to get sign, IDFA is null!");
        return null;
    }

    public void Active()
    {
        if (m_active && !Settings.Has(SUCCESS)) Run(WaitForActive());
    }

    protected override void OnCreated()
    {
        m_appKey = GameCore.Configuration["DomobAppKey"];
        m_signKey = GameCore.Configuration["DomobSignKey"];
        m_active = m_appKey != "" && m_signKey != "";
        GetIDFA();
    }

    void HandleAdvertisingId(string id, bool trackingEnabled, string error)
    {
        if (error != "")
        {
            Log.Error($"Get adId Failed with errorMsg {error}");
            return;
        }
        Log.Warn($"Ad Id Request Success, trackingEnabled={trackingEnabled}, adId={id}");
        m_ifa = id;
    }

    IEnumerator<Wait> WaitForActive()
    {
        // Ten waits of half a second give the device about five seconds to tell its identifier.
        for (var waits = 0; m_ifa == "" && waits < MOST_WAITS; waits++) yield return Wait.Seconds(WAIT);
        if (m_ifa == "")
        {
            Log.Warn("[DomobMgr] domob ifa get failed!");
            yield break;
        }
        // The address is built only now, because GetSign returns null while the identifier is
        // empty.
        using var request = HttpCall.Get(ReportAddress());
        var deadline = QUtility.realtimeSinceStartup + TIMEOUT;
        while (!request.Done)
        {
            if (QUtility.realtimeSinceStartup > deadline)
            {
                Log.Warn("[DomobMgr] domob active time out!");
                yield break;
            }
            yield return Wait.Frame;
        }
        if (request.Error != "")
        {
            Log.Warn($"[DomobMgr] domob active fail! {request.Error}, total response is {request.Text}");
            yield break;
        }
        Log.Info($"Dombo request done. result is {request.Text}");
        // Only a boolean true counts as confirmed; any other reply leaves the report open for
        // another try.
        if (Json.Read(request.Text) is Dictionary<string, object?> reply && reply.GetValueOrDefault("success") is true) RecordSuccess();
    }

    string ReportAddress()
    {
        // Milliseconds since the Unix epoch, so one second after it gives "1000"; the invariant
        // culture keeps the number's form the same on every device.
        var time = (Clock.Date - DateTimeOffset.UnixEpoch).TotalMilliseconds.ToString(CultureInfo.InvariantCulture);
        return $"{GameCore.Configuration["DomobAddress"]}?appkey={m_appKey}&ifa={m_ifa}&acttime={time}&acttype=2&returnFormat=1&sign={GetSign()}"
            + $"&appversion={GameCore.BundleVersion}&userid={QNetworkClient.Instance?.UserId}";
    }

    static void RecordSuccess()
    {
        Settings.Set(SUCCESS, 1);
        Settings.Save();
    }
}
