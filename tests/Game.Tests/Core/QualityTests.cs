/*
 * Checks how the quality level is chosen and what follows from it. The machine's figures are
 * written into Device and judged by DeviceProbe, while the player's choice and the recommendation
 * are set through Level and RecommendedQualityLevel and must survive Game.Restart. The last test
 * builds small scene parts and lets a GameQualitySwitch turn their cameras on and off as Level
 * changes.
 */
using static Quarnel.GameQualities;

namespace Quarnel.Tests;

public sealed class QualityTests : GameTest
{
    /// <summary>
    /// The lower bounds belong to the higher class: 399 is Low, 400 already Medium. MemoryMB stays
    /// at 16000, so only the free figure can make the difference.
    /// </summary>
    [Theory]
    [InlineData(399, DeviceProbe.MemorySizeClass.Low)]
    [InlineData(400, DeviceProbe.MemorySizeClass.Medium)]
    [InlineData(600, DeviceProbe.MemorySizeClass.High)]
    public void The_caches_follow_the_memory_that_is_free(int free, DeviceProbe.MemorySizeClass expected)
    {
        Device.MemoryMB = 16000;
        Device.MeasureFreeMB = () => free;
        Assert.Equal(expected, DeviceProbe.GetSystemMemoryClass());
    }

    [Fact]
    public void The_players_choice_wins_over_a_recommendation_and_that_over_the_machine()
    {
        Game.ToCity();
        Assert.Equal(QualityLevel.High, Level);
        RecommendedQualityLevel = QualityLevel.Low;
        Game.Restart();
        Assert.Equal((QualityLevel.Low, false), (Level, Lighting.Current.Fog));

        Level = QualityLevel.Medium;
        RecommendedQualityLevel = QualityLevel.Ultra;
        Game.Restart();
        Assert.Equal((QualityLevel.Medium, true), (Level, Lighting.Current.Fog));

        // "Splendid" names no level, so Level must come back as Medium and not as the Ultra
        // recommended before.
        Engine.Settings.Set("QualityLevel", "Splendid");
        Game.Restart();
        Assert.Equal(QualityLevel.Medium, Level);
    }

    /// <summary>
    /// One figure decides at each edge: 1250 of memory gives Low however good the rest is, while
    /// 1251 gives High or Medium by the graphics memory.
    /// </summary>
    [Theory]
    [InlineData(1250, 9000, 50, 9000, QualityLevel.Low)]
    [InlineData(1251, 1500, 50, 1500, QualityLevel.High)]
    [InlineData(1251, 1000, 50, 1500, QualityLevel.Medium)]
    [InlineData(0, 0, 0, 0, QualityLevel.Medium)]
    public void The_machine_recommends_what_it_can_show(int memory, int graphics, int shader, int speed, QualityLevel expected)
    {
        (Device.MemoryMB, Device.GraphicsMB, Device.ShaderLevel, Device.ProcessorMHz) = (memory, graphics, shader, speed);
        new DesignBundle().AddText("DeviceModelAndroid", "Tab,Model,Quality");
        Assert.Equal(expected, DeviceProbe.ProbeQualityLevel());
    }

    [Fact]
    public void A_scenes_part_follows_its_row_of_the_table_or_its_own_range()
    {
        Game.ToCity();
        var smoke = Part("CitySmoke", QualityLevel.Low, QualityLevel.Ultra);
        var other = Part("", QualityLevel.Medium, QualityLevel.High);
        // Low lies inside the range given to smoke, yet smoke is off, so its table row wins over
        // the range.
        Level = QualityLevel.Low;
        Assert.Equal((false, false), (smoke.Enabled, other.Enabled));
        Level = QualityLevel.Ultra;
        Assert.Equal((true, false), (smoke.Enabled, other.Enabled));
    }

    static Camera Part(string key, QualityLevel from, QualityLevel to)
    {
        // The node stays inactive until the switch has its targets, key and range, because
        // activation is what sets it going.
        var node = new Node("Part") { Active = false };
        var (part, follower) = (node.Add<Camera>(), node.Add<GameQualitySwitch>());
        (follower.targets, follower.configKey, follower.beginQuality, follower.endQuality) = ([part], key, from, to);
        node.Active = true;
        return part;
    }
}
