using Quarnel.Cli;

namespace Quarnel.Tests;

public sealed class OptionsTests
{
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
    [InlineData("gallery Hero out.png --fast")]
    public void What_it_does_not_know_is_refused(string line) => Assert.Throws<UsageException>(() => Read(line));

    [Fact]
    public void The_data_folder_and_the_other_words_arrive()
    {
        var options = Read("gallery Hero out.png --data here");
        Assert.Equal(Path.GetFullPath("here"), options.DataFolder);
        Assert.Equal(["Hero", "out.png"], options.Rest);
    }

    static Options Read(string line) => Options.Read(line.Split(' ', StringSplitOptions.RemoveEmptyEntries));
}
