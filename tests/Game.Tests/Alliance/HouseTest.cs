using Quarnel.Realm;

namespace Quarnel.Tests;

/// <summary>A player who is old enough for the Guest House.</summary>
public abstract class HouseTest : TownTest
{
    protected const int LEVEL = 15;

    private protected static void EnterHouse(Game game)
    {
        BuildingBehavior.Instance.HandleBuildingSelectionChanged(BuildingType.BUILDING_ALLIANCE, true, "tap_building");
        game.Until(() => GameUI.CurrentScreen is "Alliance" or "AllianceJoin" && GameUI.IsIdle && !GameUI.IsAnyDialogOpened);
        UntilShown(game);
    }

    /// <summary>What the screen waits for has come, and lists are laid out.</summary>
    private protected static void UntilShown(Game game)
    {
        game.UntilAnswered();
        game.Step(60);
    }

    /// <summary>Presses a button in the line that says this.</summary>
    private protected void Press<TLine>(string text, Func<TLine, TouchTarget?> button, Game? whose = null) where TLine : Component
    {
        var line = GameUI.Objects!.Node.GetAllDown<TLine>().Find(line => line.Node.GetAllDown<Label>().Exists(label => label.Text == text));
        Assert.True(line is not null, $"No line says \"{text}\".");
        Game.Hand.Click(button(line)!.Node);
        UntilShown(whose ?? Game);
    }

    private protected static void Press(TouchTarget? button, Game game)
    {
        Game.Hand.Click(button!.Node);
        UntilShown(game);
    }

    private protected static void Fill(Game game, TextInput? field, string text)
    {
        field!.Value = "";
        Game.Hand.Click(field.Node);
        Game.Hand.Type(text);
        game.Step(2);
    }

    /// <summary>What the realm keeps of a house.</summary>
    private protected T InRealm<T>(string house, Func<Quarnel.Realm.Turn, House, T> look)
    {
        var seen = default(T)!;
        Game.Realm.Change(Player.m_userId!, turn => seen = look(turn, Houses.All(turn).First(one => one.Name == house)));
        return seen;
    }
}
