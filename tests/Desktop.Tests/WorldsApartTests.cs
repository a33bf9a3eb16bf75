/*
 * Expects no mutable statics in the desktop assembly; a failure lists those found.
 */
using Quarnel.Desktop;

namespace Quarnel.Tests;

public sealed class WorldsApartTests
{
    [Fact]
    public void No_static_field_can_carry_anything_from_one_window_to_another() =>
        Assert.Equal("", string.Join("\n", Statics.Mutable(typeof(Window).Assembly)));
}
