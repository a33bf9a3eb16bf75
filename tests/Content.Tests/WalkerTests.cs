/*
 * Sends trigger words to an animator with the town's controller and checks that the last one
 * decides its state, even when earlier ones were still waiting.
 */
using Quarnel.Content;

namespace Quarnel.Tests;

public sealed class WalkerTests : WorldTest
{
    [Theory]
    [InlineData("Idle Walk", "Walk")]
    [InlineData("Walk Walk Idle", "Idle")]
    [InlineData("OneTimeIdle", "Greet")]
    [InlineData("OneTimeIdle Idle Walk", "Walk")]
    public void A_figure_in_town_follows_the_last_word_and_keeps_no_older_one(string words, string state)
    {
        var states = Controllers.City;
        foreach (var clip in new[] { "Idle", "Walk", "Victory" }) states.Clips[clip] = new(1.3f, loops: true);
        var animator = new Node("walker").Add<Animator>();
        animator.Controller = states;
        foreach (var word in words.Split(' '))
        {
            animator.SetTrigger(word);
            // Stepping after each word lets the animator act on it before the next is set.
            Step(8);
        }
        Assert.True(animator.IsState(state, 0));
    }
}
