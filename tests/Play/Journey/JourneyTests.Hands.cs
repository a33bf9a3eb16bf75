using System.Numerics;
using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

/// <summary>His hands: they touch what is there to be touched, and leave the rest.</summary>
public sealed partial class JourneyTests
{
    const int PATIENCE = 60, LOOK = 4;

    static bool IsLed => GameUI.IsOpMasked;

    /// <summary>Touches a control as soon as it can be reached, and answers whether it could.</summary>
    bool Tap(string name, int patience = PATIENCE)
    {
        for (var waited = 0; waited <= patience && !IsLed; waited += LOOK)
        {
            if (Game.Hand.Has(name) && Tap(Game.Hand.Find(name))) return true;
            Game.Step(LOOK);
        }
        return false;
    }

    bool Tap(Node? control)
    {
        if (control == null || IsLed || !control.ActiveInScene) return false;
        var place = UiHost.CentreOf(control);
        if (place.X < 0 || place.Y < 0 || place.X >= Screen.Width || place.Y >= Screen.Height) return false;
        if (UiInput.HitAll(place) is not [{ } hit, ..] || hit != control && !hit.IsBelow(control)) return false;
        Game.Hand.Click(place);
        Game.Step(LOOK);
        return true;
    }

    bool Comes(string screen)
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

    /// <summary>Goes into a building of the town; drags the hill along until it is in sight.</summary>
    bool Enter(BuildingType building, string screen)
    {
        for (var drags = 0; drags < 8 && !IsLed; drags++)
        {
            if (Scene.Find(building.ToString()) is not { } house || Camera.Main is not { } camera) return false;
            var at = camera.ToScreen(house.Position);
            if (at.Z > 0 && at.X > Screen.Width * .1f && at.X < Screen.Width * .9f)
            {
                Game.Hand.Click(new Vector2(at.X, at.Y));
                return Comes(screen);
            }
            var (middle, pull) = (new Vector2(Screen.Width / 2f, Screen.Height * .3f), Screen.Width * (at.X < 0 ? .35f : -.35f));
            Game.Hand.Drag(middle, middle with { X = middle.X + pull });
            Game.Step(30);
        }
        return false;
    }

    /// <summary>Closes whatever congratulates him.</summary>
    void CloseDialogs()
    {
        for (var tries = 0; tries < 20 && !IsLed && (GameUI.IsAnyDialogOpened || !GameUI.IsIdle); tries++)
        {
            if (GameUI.IsIdle) Game.Hand.Back();
            Game.Step(12);
        }
    }
}
