namespace Quarnel.Tests;

/// <summary>
/// One player from the first lesson to the end of the road, by clicks alone and with nothing given: he looks at what the screens offer him.
/// "tests/Play/journey" shows what he writes down.
/// </summary>
public sealed class JourneyTests : Traveller
{
    const int MOST_DEFEATS = 4, MORNING = 8;

    /// <summary>He needs some minutes, so he plays only when asked.</summary>
    [Fact(Explicit = true)]
    public void From_the_first_lesson_to_Firstcut()
    {
        Game.Start();
        foreach (var stop in Realm.Road.Stops)
        {
            while (!IsWon(stop["Name"]))
            {
                Assert.True(m_defeats <= MOST_DEFEATS, $"He is stuck at {stop["Name"]}.");
                var battles = m_diary.Battles;
                Travel(() => IsWon(stop["Name"]) || m_diary.Battles > battles);
            }
            if (!stop.Bool("Is Final")) continue;
            SpendTheEvening();
            EndChapter(stop["Name"]);
        }
        SeeTheRest();
        Game.AssertSameAfterLogin();
    }

    /// <summary>He doesn't go to bed while there is food and a star that he lacks, unless he has lost twice.</summary>
    void SpendTheEvening()
    {
        m_isEvening = true;
        m_lostTonight = 0;
        while (!IsBedtime)
        {
            var battles = m_diary.Battles;
            Travel(() => IsBedtime || m_diary.Battles > battles);
        }
        m_isEvening = false;
    }

    bool IsBedtime => GameUI.CurrentScreen is "Manor" or "RegionSelect" && GameUI.IsIdle
        && (!m_isEvening || Goal is not { } stop || Player.GetFood() < PriceOf(stop));

    /// <summary>The next one begins another day.</summary>
    void EndChapter(string lastStop)
    {
        Game.AssertSameAfterLogin();
        m_diary.EndChapter(lastStop);
        m_fought.Clear();
        var now = World.Time.Date;
        Wait(now.Date.AddDays(1).AddHours(MORNING) - now.DateTime);
        Game.Restart();
    }
}
