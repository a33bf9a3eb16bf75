/*
 * Loads the artifact designs and finds the player's artifacts, worn or not. Init has to run before
 * any design is asked for, as look-ups give null until then. Unworn artifacts come from the shared
 * state and worn ones from going through HeroMgr's heroes; GetArtifact and GetAllArtifact join the
 * two. Texts such as "Name*12" are taken apart by GetNameByNameIdOutId, on which the look-ups by
 * name or nameId rest.
 */
namespace Quarnel;

/// <summary>The design of all artifacts, and those of the player's that nobody wears. A worn one lives in its hero's record.</summary>
public static partial class ArtifactMgr
{
    const int NO_TEXT = -10, NO_NUMBER = -1;

    sealed class Shared
    {
        public readonly Dictionary<string, ArtifactDef> m_artifactDef = [];
        /// <summary>
        /// Both are keyed by the artifact's id. The second holds those marked as new until
        /// RemoveNotification takes them out.
        /// </summary>
        public readonly Dictionary<int, Artifact> m_freeArtifactList = [], m_getArtifactList = [];
        public Action<UIHeroLevelUpInfo>? HandleOnArtifactLevelUp;
        public Action<UIHeroEvolvedInfo>? HandleOnArtifactStarlUp;
    }

    /// <summary>
    /// Fetched from World at each use and kept in no static field, so the lists and listeners
    /// belong to the state World holds.
    /// </summary>
    static Shared S => World.State<Shared>();

    public static event Action<UIHeroLevelUpInfo>? HandleOnArtifactLevelUp { add => S.HandleOnArtifactLevelUp += value; remove => S.HandleOnArtifactLevelUp -= value; }
    public static event Action<UIHeroEvolvedInfo>? HandleOnArtifactStarlUp { add => S.HandleOnArtifactStarlUp += value; remove => S.HandleOnArtifactStarlUp -= value; }

    public static void Init()
    {
        var sheet = new Spreadsheet("ArtifactDef");
        foreach (var (tab, row) in sheet.Rows)
        {
            var def = new ArtifactDef();
            def.LoadFrom(sheet, tab, row);
            // A later row with the same name replaces the earlier one.
            S.m_artifactDef[def.name] = def;
        }
    }

    public static IReadOnlyCollection<ArtifactDef> GetAllDef() => S.m_artifactDef.Values;

    /// <summary>
    /// Takes a plain name or a nameId, since the number is cut off before the look-up.
    /// </summary>
    public static ArtifactDef? GetArtifactDef(string? name) =>
        string.IsNullOrEmpty(name) ? null : S.m_artifactDef.GetValueOrDefault(GetNameByNameIdOutId(name, out _));

    /// <summary>"Name*12" for the artifact of that number.</summary>
    public static string GetNameId(Artifact artifact) => $"{artifact.name}*{artifact.id}";

    public static string GetNameByNameId(string? nameId) => GetNameByNameIdOutId(nameId, out _);

    /// <param name="id">-1 for a text without a number, 0 for one whose number can't be read, -10 for none at all.</param>
    public static string GetNameByNameIdOutId(string? nameId, out int id)
    {
        // Set first, because an empty text returns at once and the out value must be filled by
        // then.
        id = NO_TEXT;
        if (string.IsNullOrEmpty(nameId)) return "";
        var mark = nameId.IndexOf('*');
        // "Sword*12" gives 12, "Sword*x" 0 and "Sword" -1. A mark at the very start doesn't count,
        // so "*12" is taken whole as a name with -1.
        id = mark > 0 ? Numbers.Int(nameId[(mark + 1)..]) ?? 0 : NO_NUMBER;
        return mark > 0 ? nameId[..mark] : nameId;
    }

    public static int GetIdByNameId(string? nameId)
    {
        GetNameByNameIdOutId(nameId, out var id);
        return id;
    }

    /// <summary>
    /// True only for a number above 0; the special values 0, -1 and -10 still come out in id.
    /// </summary>
    public static bool GetIdByNameId(string? nameId, out int id)
    {
        GetNameByNameIdOutId(nameId, out id);
        return id > 0;
    }

    public static IReadOnlyCollection<Artifact> GetAllFreeArtifact() => S.m_freeArtifactList.Values;

    public static List<Artifact> GetAllArtifact()
    {
        var free = S.m_freeArtifactList;
        // OfType drops the nulls of heroes without an artifact, and a worn one whose id is also in
        // the free list is listed once.
        return [.. free.Values, .. GetAllOnEquiptArtifact().OfType<Artifact>().Where(worn => !free.ContainsKey(worn.id))];
    }

    /// <summary>One entry a hero, null for those without.</summary>
    public static List<Artifact?> GetAllOnEquiptArtifact() => [.. HeroMgr.GetAllHero().Select(hero => hero.info.artifact)];

    /// <summary>
    /// The free list is a direct look-up; only when that fails are the heroes gone through one by
    /// one.
    /// </summary>
    public static Artifact? GetArtifact(int id) =>
        S.m_freeArtifactList.GetValueOrDefault(id) ?? HeroMgr.GetAllHero().FirstOrDefault(hero => hero.info.artifact?.id == id)?.info.artifact;

    public static Artifact? GetArtifact(string? nameId) => GetArtifact(GetIdByNameId(nameId));

    /// <summary>The player's own, or for a name alone one to show.</summary>
    public static Artifact? GetArtifactByNameId(string? nameId)
    {
        // A number above 0 settles it: if the player doesn't hold that one the answer is null,
        // with no design shown instead.
        if (GetIdByNameId(nameId, out var id)) return GetArtifact(id);
        if (GetDefaultArtifact(nameId) is { } shown) return shown;
        Log.Error($"cannot find artifact by nameId:{nameId}");
        return null;
    }

    /// <summary>
    /// Id 0 sets it apart from the player's own: its nameId "Name*0" again leads to the artifact to
    /// show.
    /// </summary>
    public static Artifact? GetDefaultArtifact(string? name) => GetArtifactDef(name) is not { } def ? null
        : new() { id = 0, name = def.name, star = def.defaultStar, level = 1, exp = 0, abilityLevel = 1 };

    /// <summary>
    /// Lists each field by hand, so a field added to Artifact must be added here too or power-ups
    /// lose it.
    /// </summary>
    public static Artifact GetCopyArtifact(Artifact artifact) => new()
    {
        id = artifact.id, name = artifact.name, star = artifact.star, level = artifact.level, exp = artifact.exp,
        abilityLevel = artifact.abilityLevel, ownerId = artifact.ownerId, like = artifact.like,
    };

    public static Hero? GetOwner(Artifact artifact) => artifact.ownerId == "" ? null : HeroMgr.GetUnit(artifact.ownerId, false);

    public static string GetHeroId(Artifact artifact) => GetArtifactDef(artifact.name)?.heroId ?? "";

    /// <summary>What the hero can wear, first what he wears.</summary>
    public static List<Artifact> GetArtifactListByHero(string id)
    {
        var list = new List<Artifact>();
        if (HeroMgr.GetMemHero(id)?.artifact is { } worn) list.Add(worn);
        // Goes by the series of the hero's own artifact, so it can include artifacts designed for
        // other heroes, unlike GetReserveArtifactListByHero.
        if (GetArtifactDef(HeroMgr.GetDef(id)?.artifact) is { } own)
            list.AddRange(GetAllFreeArtifact().Where(artifact => GetArtifactDef(artifact.name)?.series == own.series));
        return list;
    }

    public static List<Artifact> GetReserveArtifactListByHero(string id) => HeroMgr.GetDef(id) is not { } hero ? []
        : [.. GetAllFreeArtifact().Where(artifact => GetArtifactDef(artifact.name)?.heroId == hero.id)];

    public static string GetArtifactFrameIcon(Rarity rarity) => rarity switch
    {
        Rarity.R => "Square-Bronze",
        Rarity.SR => "Square-Grey",
        Rarity.SSR => "Square-Gold",
        _ => "",
    };
}
