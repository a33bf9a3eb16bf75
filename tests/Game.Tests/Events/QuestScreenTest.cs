/*
 * Lets a test open a quest list by its tab, find a row by the localized name it shows and press
 * one of its buttons, with CloseGains to clear the reward dialog afterwards.
 */
using System.Numerics;

namespace Quarnel.Tests;

/// <summary>A player before the lists of what there is to do.</summary>
public abstract class QuestScreenTest : TownTest
{
    protected void ToQuests(string tab)
    {
        if (!Sees("buttonQuest")) Game.Click("buttonTopRightMenu");
        Game.Step(30);
        Game.Click("buttonQuest");
        UntilScreen("Quest");
        Game.UntilAnswered();
        if (Sees(tab + "Off")) Game.Click(tab + "Off");
        Game.Step(30);
    }

    /// <summary>What the row of a quest says; empty if it is not in sight.</summary>
    protected string Row(string name) => RowOf(name)?.description.Text ?? "";

    protected UIQuestListItem? RowOf(string name) =>
        World.Root.GetAllDown<UIQuestListItem>().Find(row => row.Node.ActiveInScene && row.nameValue.Text == UIUtility.GetLocal($"QUEST/{name}_NAME"));

    /// <summary>
    /// Drags until the row is in sight and at least a quarter of the screen's height along: at a
    /// height of 800, a row at 150 gets one more drag of 200. A row still missing after 30 drags
    /// fails on null.
    /// </summary>
    protected void TapIn(string name, Func<UIQuestListItem, Button> button)
    {
        var middle = new Vector2(Screen.Width, Screen.Height) / 2;
        for (var drags = 0; drags < 30 && (RowOf(name) is not { } row || Ui.Testing.UiHost.CentreOf(row.Node).Y < Screen.Height / 4f); drags++)
        {
            Game.Hand.Drag(middle, middle + new Vector2(0, Screen.Height / 4f));
            Game.Step(40);
        }
        Game.Hand.Click(button(RowOf(name)!).Node);
        Game.Step(5);
    }

    protected void CloseGains()
    {
        UntilDialog("GameThingGains");
        Game.Click("btnOkay");
        Game.Until(() => !GameUI.IsAnyDialogOpened);
    }
}
