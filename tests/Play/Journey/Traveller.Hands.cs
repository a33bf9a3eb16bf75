using System.Numerics;
using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

/// <summary>His hands: they touch what is there to be touched, and leave the rest.</summary>
public abstract partial class Traveller
{
    const int PATIENCE = 60, LOOK = 4;

    /// <summary>A lesson or a scene has taken over, and he does nothing by himself.</summary>
    protected static bool IsLed => GameUI.IsOpMasked;

    /// <summary>Touches a control as soon as it can be reached, and answers whether it could.</summary>
    protected bool Tap(string name, int patience = PATIENCE)
    {
        for (var waited = 0; waited <= patience && !IsLed; waited += LOOK)
        {
            if (Game.Hand.Has(name) && Tap(Game.Hand.Find(name))) return true;
            Game.Step(LOOK);
        }
        return false;
    }

    protected bool Tap(Node? control)
    {
        if (control == null || IsLed || !control.ActiveInScene) return false;
        var place = UiHost.CentreOf(control);
        if (place.X < 0 || place.Y < 0 || place.X >= Screen.Width || place.Y >= Screen.Height) return false;
        if (UiInput.Top(place) is not { } hit || hit != control && !hit.IsBelow(control)) return false;
        Game.Hand.Click(place);
        Game.Step(LOOK);
        return true;
    }

    /// <summary>Answers a question with yes.</summary>
    protected bool Agree()
    {
        for (var waited = 0; waited < PATIENCE && !(GameUI.IsAnyDialogOpened && GameUI.IsIdle); waited += LOOK) Game.Step(LOOK);
        Game.Step(10);
        var isAsked = GameUI.IsAnyDialogOpened && Tap(All<Button>().FindLast(static button => button.Node.Name == "buttonConfirm")?.Node);
        Game.UntilAnswered();
        return isAsked;
    }

    protected bool Comes(string screen)
    {
        for (var waited = 0; waited < 300 && !IsLed; waited += LOOK)
        {
            if (GameUI.CurrentScreen == screen && GameUI.IsIdle && !GameUI.IsAnyDialogOpened)
            {
                Game.Step(20);
                return !IsLed;
            }
            Game.Step(LOOK);
        }
        return false;
    }

    /// <summary>Goes into a building of the town by its name plate; drags the hill along until that is in sight.</summary>
    protected bool Enter(BuildingType building, string screen)
    {
        for (var drags = 0; drags < 8 && !IsLed; drags++)
        {
            UntilViewRests();
            if (World.Current.Root.GetAllDown<UIBuildingHUD>().Find(plate => plate.body.Node.Name == "Plate_" + building && plate.body.Alpha > .9f) is { } plate)
            {
                Game.Hand.Click(UiHost.CentreOf(plate.body.Node));
                return Comes(screen);
            }
            if (Scene.Find(building.ToString()) is { } house && Camera.Main is { } camera) DragTowards(house.Position, camera);
        }
        return false;
    }

    /// <summary>Brings another part of the hill into view.</summary>
    void DragTowards(Vector3 place, Camera camera)
    {
        var isLeft = camera.ToScreen(place).X < Screen.Width / 2f;
        var middle = new Vector2(Screen.Width / 2f, Screen.Height * .3f);
        Game.Hand.Drag(middle, middle with { X = middle.X + Screen.Width * (isLeft ? .35f : -.35f) });
    }

    /// <summary>The view glides home from wherever he has been.</summary>
    void UntilViewRests()
    {
        Game.Step(40);
        var before = Vector3.Zero;
        for (var waited = 0; waited < 200 && Camera.Main is { } camera && Vector3.Distance(before, camera.Node.Position) > .01f; waited += LOOK)
        {
            before = camera.Node.Position;
            Game.Step(LOOK);
        }
    }

    /// <summary>Closes whatever congratulates him.</summary>
    protected void CloseDialogs()
    {
        for (var tries = 0; tries < 20 && !IsLed && (GameUI.IsAnyDialogOpened || !GameUI.IsIdle); tries++)
        {
            if (GameUI.IsIdle) Game.Hand.Back();
            Game.Step(12);
        }
    }
}
