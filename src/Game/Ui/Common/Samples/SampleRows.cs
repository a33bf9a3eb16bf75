/*
 * Finds the empty lists of a view and fills them with rows and pictures. Fill starts with
 * FillLists, which hands wrap lists their count and leaves other components to FillGrids, where
 * empty grids are matched with row templates by the names of their public fields. FillLists and
 * FillGrids call each other, so grids inside a new row are filled as well. Illustrate then gives a
 * picture to what still lacks one. Since matching goes by names, renaming a field in a view can
 * change which rows its grids get.
 */
using System.Collections.Immutable;
using System.Reflection;
using System.Text.RegularExpressions;
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>
/// Fills the lists of a view that has no sample of its own: with its layout's rows, which show their sample texts, and with pictures that suit them.
/// </summary>
static partial class SampleRows
{
    const int IN_A_LINE = 3, BELOW_EACH_OTHER = 6, IN_A_LONG_LIST = 8;

    /// <summary>
    /// Words too general to tell what a field is for. If they counted, itemPrefab would seem
    /// related to any grid with item in its name.
    /// </summary>
    static readonly ImmutableArray<string> FILLERS = ["item", "prefab", "template", "root", "grid", "list"];
    static readonly ImmutableArray<string> FACES = ["portrait_wenna", SampleBoard.BRANN, SampleBoard.SORREL, SampleBoard.MAREN, "portrait_orrin", "portrait_pell"];
    static readonly ImmutableArray<string> THINGS = ["icon_resgoldcurrency", "icon_resgemcurrency", "icon_item_chestgoldkey", "icon_resfoodcurrency"];

    /// <summary>For a sample that adds to what the filler does.</summary>
    public static Node Open(string view, Node root)
    {
        var made = Layouts.Make(view, root);
        Fill(made);
        return made;
    }

    [SampleFiller]
    static void Fill(Node root)
    {
        // Comes first, so that heroes and teams inside the new rows are found by the searches
        // below.
        FillLists(root);
        foreach (var (index, hero) in root.GetAllDown<UIBattlePlayerHeroItem>().Index()) Illustrate(hero.Node, index);
        var people = root.GetAllDown<Component>().Where(static part => part is UISelectPvpOpponentItem or UIPvpTeamPanel);
        foreach (var (index, somebody) in people.Index()) Illustrate(somebody.Node, index);
        foreach (var (index, team) in root.GetAllDown<UIPVPTeamView>().Index()) ShowHolder(team, index);
    }

    /// <summary>
    /// The index must stay below the six entries of FACES, as it is not wrapped here.
    /// </summary>
    static void ShowHolder(UIPVPTeamView team, int index)
    {
        UIUtility.SetImage(team.playerIcon, FACES[index]);
        UIUtility.SetImage(team.playerFrame, "frame_player_brass");
        foreach (var price in new[] { team.changeIcon, team.challengeIcon }) UIUtility.SetImage(price, "icon_resgemcurrency");
        foreach (var price in new[] { team.attackIcon, team.challenge2Icon }) UIUtility.SetImage(price, "icon_respvpticket");
    }

    static void FillLists(Node root)
    {
        foreach (var component in root.GetAllDown<Component>())
        {
            if (component is UIWrapListHelper list) Fill(list);
            else FillGrids(component);
            if (component is UIReportLootBaseView loot) FillLoot(loot);
            // Switches off the node in a public field called updatingRoot. Components without such
            // a field yield null and are passed over.
            if (component.GetType().GetField("updatingRoot")?.GetValue(component) is Node waiting) waiting.Active = false;
        }
    }

    static void Fill(UIWrapListHelper list)
    {
        // A list that already has rows, or has nothing to make them from, is left alone.
        if (list.m_count > 0 || list.itemPrefab is null) return;
        // A renderer set by the view itself is kept; ours serves lists that have none.
        list.OnRenderEvent ??= static (row, index) => Illustrate(row, index);
        list.RefreshCount(IN_A_LONG_LIST, resetPosition: true);
    }

    static void FillLoot(UIReportLootBaseView view)
    {
        // Goes on only for an empty root and a usable template, so sample rewards are not added to
        // those already there.
        if (view is not { rewardItemRoot: { Children.Count: 0 } root } || Make(view.rewardItemCommon) is not { } make) return;
        for (var i = 0; i < IN_A_LINE; i++) Illustrate(make(root), i);
        root.Get<Grid>()?.Reposition();
    }

    static void FillGrids(Component component)
    {
        var fields = component.GetType().GetFields();
        // Make builds no row here. It returns a function for a field that holds a template and
        // null for others, which serves as the test.
        var templates = fields.Where(field => Make(field.GetValue(component)) is not null).ToList();
        var grids = fields.Where(field => field.GetValue(component) is Grid { Node.Children.Count: 0 }).ToList();
        templates.RemoveAll(static field => field.Name == nameof(GameScreenDeployNew.viewPrefab));    // a screen of its own
        if (templates.Count == 0) return;
        // The grid with the closest match chooses first, because a chosen template is taken from
        // the list and a loosely related grid could otherwise use it up.
        foreach (var field in grids.OrderByDescending(grid => templates.Max(template => Kinship(template, grid))).ToList())
        {
            var grid = (Grid)field.GetValue(component)!;
            var template = templates.MaxBy(template => Kinship(template, field))!;
            // The last template stays, so grids left over share it.
            if (templates.Count > 1) templates.Remove(template);
            for (var i = 0; i < RoomIn(grid); i++)
            {
                var row = Make(template.GetValue(component))!(grid.Node);
                // Grids inside the row come first and get pictures by their own index; Illustrate
                // then reaches only what is still empty.
                FillLists(row);
                Illustrate(row, i);
            }
            grid.Reposition();
        }
    }

    /// <summary>Null for what is no template. One that is a node belongs to no scene.</summary>
    static Func<Node, Node>? Make(object? field) => field switch
    {
        Template template => template.Make,
        Node { Parent: null } example => parent =>
        {
            var made = UIUtility.AddChild(parent, example)!;
            made.Active = true;
            return made;
        },
        _ => null,
    };

    /// <summary>The more words two names share, the closer they are: "buffItemPrefab" belongs to "buffRoot".</summary>
    static int Kinship(FieldInfo template, FieldInfo grid)
    {
        var words = WordsOf(template).ToList();
        var shared = words.Intersect(WordsOf(grid)).Count();
        // For buffRoot, buffItemPrefab shares its one counted word and scores 10, while
        // heroBuffPrefab scores 10 - 1 = 9 for the word that the grid lacks.
        return 10 * shared - (words.Count - shared);
    }

    /// <summary>
    /// buffItemPrefab splits into buff, item and prefab, and only buff is left after the fillers
    /// are taken out.
    /// </summary>
    static IEnumerable<string> WordsOf(FieldInfo field) => Words().Matches(field.Name).Select(static word => word.Value.ToLowerInvariant()).Except(FILLERS);

    /// <summary>
    /// Tested on the type names of components. Case counts: War is not found in a name with Reward.
    /// </summary>
    [GeneratedRegex("Hero|Troop|Opponent|PvpTeam|PvpHistroy|Unit|Player|Member|Rank|Guardian|Replay|War|Record")]
    private static partial Regex OfSomebody();

    [GeneratedRegex("[A-Z]?[a-z]+")]
    private static partial Regex Words();

    /// <summary>
    /// Four per line gives two full lines, 8 rows. A downward grid or one per line gets 6, and the
    /// rest get 3.
    /// </summary>
    static int RoomIn(Grid grid) =>
        grid.MaxPerLine > 1 ? 2 * grid.MaxPerLine : grid.Direction == GridDirection.Down || grid.MaxPerLine == 1 ? BELOW_EACH_OTHER : IN_A_LINE;

    static void Illustrate(Node row, int index)
    {
        row.Get<UIStoreItemGeneric>()?.generic.SetInfo(new() { itemType = UIItemType.Resource, icon = THINGS[index % 4], isHideCount = true }, hide: false);
        foreach (var picture in row.GetAllDown<Picture>())
        {
            // Keeps pictures that the layout or an earlier pass has set.
            if (picture.MainTexture is not null) continue;
            // One matching component anywhere in the row is enough to give its pictures faces
            // instead of things.
            var isOfSomebody = row.GetAllDown<Component>().Exists(static part => OfSomebody().IsMatch(part.GetType().Name));
            // The 4 is the length of THINGS and must not exceed that of either list. Frames are
            // told by their node's name and get a texture only in rows about somebody.
            if (!picture.Node.Name.Contains("frame", StringComparison.OrdinalIgnoreCase)) UIUtility.SetImage(picture, (isOfSomebody ? FACES : THINGS)[index % 4]);
            else if (isOfSomebody) UIUtility.SetImage(picture, "frame_player_brass");
        }
    }
}
