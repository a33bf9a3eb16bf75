/*
 * Checks how the words of the command line become a command, a data folder, a realm address and
 * the remaining words. Faults come to light at two moments: Options.Read refuses unknown or
 * incomplete words, while the gallery checks its own arguments when it runs. Each test writes its
 * line as one string, which Read splits.
 */
using Quarnel.Cli;

namespace Quarnel.Tests;

public sealed class OptionsTests
{
    /// <summary>
    /// The --data option leaves the choice of command alone, whether it stands before or after the
    /// other words; with no command named, the game is played.
    /// </summary>
    [Theory]
    [InlineData("", typeof(PlayCommand))]
    [InlineData("--data here", typeof(PlayCommand))]
    [InlineData("--headless", typeof(HeadlessCommand))]
    [InlineData("--data here --drive steps.txt", typeof(DriveCommand))]
    [InlineData("gallery Hero out.png --data here", typeof(GalleryCommand))]
    [InlineData("content", typeof(ContentCommand))]
    [InlineData("realm", typeof(RealmCommand))]
    public void Words_choose_the_command(string line, Type command) => Assert.IsType(command, Read(line).Command);

    [Theory]
    [InlineData("fly")]
    [InlineData("--drive")]
    [InlineData("--scene nowhere")]
    [InlineData("--realm ftp://127.0.0.1")]
    [InlineData("--realm 127.0.0.1:many")]
    [InlineData("gallery Hero out.png --fast")]
    [InlineData("gallery --all")]
    [InlineData("content --lang de")]
    public void What_it_does_not_know_is_refused(string line) => Assert.Throws<UsageException>(() => Read(line));

    [Theory]
    [InlineData("http://127.0.0.1:4000/")]
    [InlineData("localhost:4000")]
    [InlineData("4000")]
    public void A_realm_has_one_address_however_it_is_written(string text) => Assert.Equal("http://127.0.0.1:4000/", Read($"--realm {text}").RealmAddress);

    [Fact]
    public void The_data_folder_and_the_other_words_arrive()
    {
        var options = Read("gallery Hero out.png --data here");
        Assert.Equal(Path.GetFullPath("here"), options.DataFolder);
        Assert.Equal(["Hero", "out.png"], options.Rest);
    }

    /// <summary>
    /// Reading must succeed here, outside the assertion; the refusal is expected from Run.
    /// </summary>
    [Theory]
    [InlineData("gallery")]
    [InlineData("gallery Hero out.png 4to3")]
    [InlineData("gallery Hero out.png 0:0")]
    [InlineData("gallery Hero out.png --at soon")]
    [InlineData("gallery Hero out.png --at -1")]
    [InlineData("gallery Hero out.png --all there")]
    public void The_gallery_refuses_what_it_cannot_draw(string line)
    {
        var options = Read(line);
        Assert.Throws<UsageException>(() => options.Command.Run(options));
    }

    /// <summary>
    /// Splits at spaces and knows no quotes, so an argument can't contain one. The empty line gives
    /// no words at all.
    /// </summary>
    static Options Read(string line) => Options.Read(line.Split(' ', StringSplitOptions.RemoveEmptyEntries));
}
