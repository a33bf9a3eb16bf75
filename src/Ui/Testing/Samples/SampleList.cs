/*
 * Shows a long list with just enough row nodes to cover the view. OnCreated makes the rows and
 * hands them to RecycledContent, which calls Fill to write an entry's data into a row; a row
 * therefore keeps nothing of its own between entries.
 */
using System.Collections.Immutable;

namespace Quarnel.Ui.Testing;

/// <summary>A thousand rows, of which only those exist that fit.</summary>
public sealed class SampleList : Component
{
    const int COUNT = 1000, HEIGHT = 96;

    static readonly ImmutableArray<string> NAMES = ["Spearman", "Sorrel", "Maren", "Brann", "Orrin", "Vesper", "Pell", "Wenna", "Ivo", "Tibb"];
    static readonly ImmutableArray<string> ICONS = ["icon_stat_health", "icon_stat_attack", "icon_stat_defense", "icon_stat_command"];

    public ScrollView view = null!;
    public Node rows = null!;
    public Template row = null!;
    public Button? buttonClose;

    protected override void OnCreated()
    {
        // Rows to cover the height and some to spare for scrolling: a height of 960 gives i from 0
        // to 11, so 12 rows.
        for (var i = 0; i <= view.Panel.Height / HEIGHT + 1; i++) row.Make(rows).LocalPosition = new(0, -i * HEIGHT, 0);
        var list = rows.Add<RecycledContent>();
        list.ItemSize = HEIGHT;
        list.MinIndex = 1 - COUNT;
        list.OnInitializeItem = Fill;
    }

    /// <summary>
    /// The index must not be negative, since % keeps the sign and the lookups would throw.
    /// </summary>
    static void Fill(Node item, int place, int index)
    {
        var row = item.Get<SampleRow>()!;
        row.labelName.Text = $"{index + 1}. {NAMES[index % NAMES.Length]}";
        // Scatters the counts between 100 and 9099 but the same on each run: index 0 gives 1300,
        // index 1 gives 219.
        row.labelCount.Text = $"{(index * 7919 + 1200) % 9000 + 100:N0}";
        row.icon.SpriteName = ICONS[index % ICONS.Length];
    }
}

public sealed class SampleRow : Component
{
    public Sprite icon = null!;
    public Label labelName = null!;
    public Label labelCount = null!;
}
