/*
 * Looks up a device's quality by its model name in a spreadsheet, which is read at the first
 * question and then kept in the World's state. DeviceProbe asks here before it measures the
 * machine.
 */
namespace Quarnel;

/// <summary>Devices whose quality is known beforehand.</summary>
public static class DeviceMgr
{
    public sealed class DeviceModel
    {
        public string name = "", quality = "";
    }

    sealed class Shared
    {
        public readonly Dictionary<string, DeviceModel> m_models = [];
        public bool s_initialized;
    }

    static Shared S => World.State<Shared>();

    public static DeviceModel? GetModel(string model)
    {
        CheckForInit();
        // A model "ab10,3" is looked up as "AB10_3". The sheet's names are taken as written, so
        // they must already have that form to be found.
        return S.m_models.GetValueOrDefault(model.Replace(',', '_').ToUpperInvariant());
    }

    static void CheckForInit()
    {
        if (S.s_initialized) return;
        S.s_initialized = true;
        LoadDeviceModel();
    }

    static void LoadDeviceModel()
    {
        S.m_models.Clear();
        var sheet = new Spreadsheet("DeviceModelAndroid");
        foreach (var (tab, row) in sheet.Rows)
        {
            var model = sheet.GetString(tab, "Model", row, "");
            // A model without a quality counts as "Medium", and of two rows for the same model the
            // later one stands.
            if (model == "") Log.Error($"Failed to load DeviceModel: Model is empty. Row={row}");
            else S.m_models[model] = new() { name = model, quality = sheet.GetString(tab, "Quality", row, "Medium") };
        }
    }
}
