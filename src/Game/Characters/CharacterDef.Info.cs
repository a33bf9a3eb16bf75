/*
 * Loads how each rig is displayed from the Character sheet and answers lookups by rig name.
 * LoadInfo fills s_infoDict by way of Read, and GetInfo tries the rig's own row, then that of the
 * rig without its skin ending, then one shared set of defaults. The stored object itself is handed
 * out, so a change made by one caller is seen by the others.
 */
namespace Quarnel;

public sealed partial class CharacterDef
{
    /// <summary>How a rig is shown in each place.</summary>
    public sealed class Info
    {
        public string name = "Default";
        public float viewerCameraOffset, viewerRotateAngle;
        public float viewerScale = 1, combatScale = 1, crusaderScale = 1, previewScale = 1;
        public string? iconMaskTexture, emoteFXPack;
        public Vector3 boundsSize = new(1.5f, 2, 1);
        public float summonedOffset;
        public Vector3 modelDefaultRotation, modelDefaultPosition, viewerRotation, viewerStagePosition, chestRotation, previewRotation;
        public float previewOffsetY, hudHeight = 3, loadingOffsetY;
        public DeathLook death;
        public List<HolidayFxPak.HolidaySoundInfo> holidaySounds = [];
    }

    /// <summary>A skin without a row of its own has that of its rig; others look as usual.</summary>
    public static Info GetInfo(string rigName) =>
        S.s_infoDict.GetValueOrDefault(rigName) ?? S.s_infoDict.GetValueOrDefault(GetDefaultSkinName(rigName) ?? "") ?? World.State<Info>();

    /// <summary>"RIG_A" for the skin "RIG_A_S2"; null for what is no skin.</summary>
    public static string? GetDefaultSkinName(string rigName)
    {
        // Only the part from the last underscore is tested. In "RIG_A_S2" it starts at 5 and is
        // "_S2", which leaves "RIG_A"; in "RIG_S2_L" it is "_L", so the answer is null. An
        // underscore at 0 is refused, as no rig name would be left.
        var last = rigName.LastIndexOf('_');
        return last > 0 && rigName.AsSpan(last).StartsWith("_S") ? rigName[..last] : null;
    }

    static void LoadInfo()
    {
        // Cleared first, so that a rig no longer in the sheet does not linger after loading again.
        S.s_infoDict.Clear();
        var sheet = new Spreadsheet("Character");
        // Rows without a rig name are skipped, so GetInfo finds nothing under the "" it uses for a
        // name that is no skin. If a rig has two rows, the last one read wins.
        foreach (var (tab, row) in sheet.Rows)
            if (sheet.GetString(tab, "RIG Name", row, "") is { Length: > 0 } name) S.s_infoDict[name] = Read(name, sheet, tab, row);
    }

    static Info Read(string name, Spreadsheet sheet, string tab, int row)
    {
        float Number(string column, float other = 0) => sheet.GetFloat(tab, column, row, other);
        // "Chest Rotation" is read from the columns "Chest Rotation X", "Chest Rotation Y" and
        // "Chest Rotation Z", each with 0 as its fallback.
        Vector3 Place(string column) => new(Number(column + " X"), Number(column + " Y"), Number(column + " Z"));

        // The fallbacks for the scales, bounds and hud height repeat the defaults of the fields in
        // Info. Change both together, or a rig with blank cells will differ from a rig without a
        // row.
        return new()
        {
            name = name,
            viewerCameraOffset = Number("Viewer Camera Offset"),
            viewerRotateAngle = Number("Viewer Rotate Angle"),
            viewerScale = Number("Viewer Scale", 1),
            combatScale = Number("Combat Scale", 1),
            crusaderScale = Number("TOC Scale", 1),
            previewScale = Number("Preview Scale", 1),
            iconMaskTexture = sheet.GetString(tab, "Icon Mask Texture", row, ""),
            boundsSize = new(Number("Bounds X", 1.5f), Number("Bounds Y", 2), Number("Bounds Z", 1)),
            emoteFXPack = sheet.GetString(tab, "Emote FX Pack", row, ""),
            summonedOffset = Number("Summoned Offset"),
            modelDefaultRotation = Place("Model Rotation"),
            modelDefaultPosition = Place("Model Position"),
            viewerRotation = Place("Viewer Rotation"),
            viewerStagePosition = Place("Stage Position"),
            chestRotation = Place("Chest Rotation"),
            previewOffsetY = Number("Preview Offset Y"),
            previewRotation = Place("Preview Rotation"),
            hudHeight = Number("Hud Height", 3),
            loadingOffsetY = Number("Loading Offset Y"),
            death = sheet.GetEnum(tab, "Death", row, DeathLook.Grey),
            holidaySounds = HolidayFxPak.Read(sheet.GetString(tab, "Holiday Sounds", row, "")),
        };
    }
}
