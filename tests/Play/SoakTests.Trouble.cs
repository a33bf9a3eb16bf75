namespace Quarnel.Tests;

/// <summary>What goes wrong around him, and his way home from there.</summary>
public sealed partial class SoakTests
{
    const int WAYS_BACK = 150, RESTARTS = 10, TROUBLE_COMES = 30, TROUBLE_LASTS = 6;

    static readonly ErrorCode[] REFUSALS = [ErrorCode.SYSTEM, ErrorCode.NOT_ENOUGH_GOLD, ErrorCode.PLAYER_NOT_EXIST];

    /// <summary>Now and then something goes wrong with what has been asked lately, for a while.</summary>
    void Disturb()
    {
        if (m_chance.Next(TROUBLE_LASTS) == 0) Game.Line.Mend();
        if (m_chance.Next(TROUBLE_COMES) > 0 || Game.Line.Asked.ToList() is not { Count: > 0 } asked) return;
        var (what, request) = (m_chance.Next(5), Any(asked));
        Note($"trouble {what} {request}");
        switch (what)
        {
            case 0: Game.Line.IsDown = true; break;
            case 1: Game.Line.LoseReplyTo(request); break;
            case 2: Game.Line.Hold(request); break;
            case 3: Game.Line.Refuse(request, Any(REFUSALS)); break;
            case 4 when m_chance.Next(RESTARTS) == 0:
                Game.Line.IsClosed = m_chance.Next(2) == 0;
                GameCore.Restart();
                break;
        }
    }

    /// <summary>From wherever it is, the back key leads to the city. Only where it leads nowhere the place waits for an answer.</summary>
    void ComeHome()
    {
        var before = "";
        for (var i = 0; i < WAYS_BACK && !IsHome; i++)
        {
            var here = Place;
            if (GameUI.GetCurDialogName() == "CombatPause" && GameUI.IsIdle) FightOn();
            else if (GameUI.Objects is null) Game.Step();
            else if (here == before || GameUI.IsPrompting)
            {
                Game.Hand.Click(InSight().ToList() is { Count: > 0 } things ? Any(things).Place : Anywhere());
                here = "";      // the key may help again
            }
            else Game.Hand.Back();
            before = here;
            Game.Step(60);
        }
        var doing = $"{ClientControl.Instance?.CurrentState}, \"{GameCore.Instance?.TaskDescription}\"";
        Assert.True(IsHome, $"No way back from {Place}, {doing}. It came by {string.Join("; ", m_trail)}.");
    }

    /// <summary>The back key does not leave a battle.</summary>
    void FightOn()
    {
        Game.Click(Game.Hand.Find("buttonResume").ActiveInScene ? "buttonResume" : "buttonContinue");
        Game.FinishBattle();
    }

    static bool IsHome => GameUI.CurrentScreen == "Manor" && GameUI.Objects is { IsIdle: true, MaskUIStatus: false } && !GameUI.IsAnyDialogOpened
        && GameCore.CityCamera is CameraModuleCtrl { ModuleCtrl: { } camera } && camera.AllowsFXs();
}
