/*
 * Builds sample boards under a given root. Selectors joins a UISelectorWheelCtrl to a wheel of
 * weekdays and fills a grid with the numbers 1 to 30; both write what is picked to the same label,
 * so the last pick shows. RecycledList just makes the test panel.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>The widgets that no screen uses yet, wired so that they answer the pointer.</summary>
public static class WidgetSamples
{
    sealed class Weekdays(Label chosen) : ISelectorWheelCtx
    {
        public Node CreateWheelItem() => Layouts.Make("SelectorWord");

        /// <summary>
        /// DayOfWeek runs from 0 for Sunday to 6 for Saturday, so the index is wrapped at 7 before
        /// the cast.
        /// </summary>
        public void OnWheelUpdate(Node item, int index) => item.Get<Label>()!.Text = $"{(DayOfWeek)UISelectorWheel.IndexWrap(index, 7)}";

        public void OnWheelSelect(Node item) => chosen.Text = item.Get<Label>()!.Text;

        public void Reset() => chosen.Text = "";
    }

    [Sample]
    static void RecycledList(Node root) => Layouts.Make<UIUtilTestPanel>(root);

    [Sample]
    public static void Selectors(Node root)
    {
        var board = Layouts.Make("SampleSelectors", root);
        var chosen = board.Find("chosen")!.Get<Label>()!;
        board.Find("values")!.Get<PropertyGraph>()!.UpdateValues([0.9f, 0.55f, 0.75f, 0.4f, 0.8f]);

        var wheel = new UISelectorWheelCtrl();
        wheel.AttachWheel(board.GetDown<UISelectorWheel>()!);
        wheel.LoadCtx(new Weekdays(chosen), reselect: true);

        var grid = board.GetDown<UISelectorGrid>()!;
        grid.ItemSelectedDelagate = content => chosen.Text = content.Get<Label>()!.Text;
        for (var i = 1; i <= 30; i++)
        {
            var word = Layouts.Make("SelectorWord");
            word.Get<Label>()!.Text = $"{i}";
            // True only for the last of the thirty words.
            grid.AddItem(word, addComplete: i == 30, $"{i}");
        }
    }
}
