/*
 * Checks what is kept between runs: files on disk or in memory, the settings saved in
 * settings.json, and the secrets of the Vault. A second world on the same files plays a later
 * start of the game or another program running beside it. Several tests write from many threads at
 * once or damage a file between two saves, then read back what is left.
 */
using System.Security.Cryptography;
using System.Text;

namespace Quarnel.Tests;

public sealed class FileTests : WorldTest
{
    /// <summary>
    /// A fresh folder for each test case, since xUnit builds the class anew for each.
    /// </summary>
    readonly string m_folder = Directory.CreateTempSubdirectory("quarnel-files").FullName;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Files_are_kept_by_their_path(bool onDisk)
    {
        // Both stores must pass the same checks, as a world takes either.
        FileStore files = onDisk ? new DiskFiles(m_folder) : new MemoryFiles();
        files.WriteText("a/b.txt", "one");
        files.WriteText("a/b.txt", "two");
        files.WriteText("a/c/d.txt", "three");
        files.WriteText("ab.txt", "four");
        Assert.Equal("two", files.ReadText("a/b.txt"));
        Assert.Null(files.ReadText("a/x.txt"));
        // The folder a is meant, not names that begin with it, so ab.txt is missing from the list.
        Assert.Equal(["a/b.txt", "a/c/d.txt"], files.List("a"));
        files.Delete("a/b.txt");
        // Deleting a file that is gone already is no error.
        files.Delete("a/b.txt");
        Assert.False(files.Has("a/b.txt"));
        Assert.Equal(["a/c/d.txt", "ab.txt"], files.List());
    }

    [Theory]
    [InlineData("../outside.txt")]
    [InlineData("/etc/passwd")]
    [InlineData("a/../../b")]
    [InlineData("a\\..\\b")]
    [InlineData("C:/b")]
    [InlineData("")]
    public void No_path_leads_out_of_the_folder(string path)
    {
        // Both stores refuse such a path, on writing as on reading. Even a\..\b, which would end
        // inside the folder, is refused.
        Assert.Throws<ArgumentException>(() => new DiskFiles(m_folder).WriteText(path, "x"));
        Assert.Throws<ArgumentException>(() => new MemoryFiles().ReadText(path));
    }

    /// <summary>What a reader sees at any moment is what a kill at that moment would leave.</summary>
    [Fact]
    public void At_every_moment_there_is_the_old_or_the_new_file()
    {
        var files = new DiskFiles(m_folder);
        // Each content is one letter 300,000 times over, so a mixture or a shorter piece would
        // match neither.
        var contents = new[] { 'a', 'b' }.Select(letter => Encoding.ASCII.GetBytes(new string(letter, 300_000))).ToArray();
        files.Write("state", contents[0]);
        var writer = Task.Run(() => { for (var i = 0; i < 60; i++) files.Write("state", contents[i % 2]); }, TestContext.Current.CancellationToken);
        while (!writer.IsCompleted)
        {
            var seen = files.Read("state")!;
            Assert.Contains(contents, whole => whole.AsSpan().SequenceEqual(seen));
        }
        // Nothing used on the way to the finished file may remain in the folder.
        Assert.Equal(["state"], files.List());
    }

    [Fact]
    public void Settings_outlive_their_World_once_they_are_saved()
    {
        var files = new MemoryFiles();
        using (new Visit(new World { Files = files }))
        {
            Settings.Set("number", -5);
            Settings.Set("share", 0.1f);
            Settings.Set("whole", 2f);
            Settings.Set("text", "schön \"quoted\"\n");
            Settings.Set("gone", 1);
            Settings.Save();
            Settings.Delete("gone");
            Settings.Save();
            // Set after the last Save, and leaving the Visit doesn't save, so the next world must
            // not find it.
            Settings.Set("late", 1);
        }
        using (new Visit(new World { Files = files }))
        {
            Assert.Equal((-5, 0.1f, 2f), (Settings.Int("number"), Settings.Float("share"), Settings.Float("whole")));
            Assert.Equal("schön \"quoted\"\n", Settings.Text("text"));
            // A value of another kind counts as missing: the default comes back instead of a
            // conversion.
            Assert.Equal((7, "other"), (Settings.Int("text", 7), Settings.Text("number", "other")));
            Assert.False(Settings.Has("gone") || Settings.Has("late"));
            Settings.Set("late", 2);
            // Closing a world saves its settings, which the next world proves with "late".
            World.Current.Close();
        }
        using (new Visit(new World { Files = files })) Assert.Equal(2, Settings.Int("late"));
    }

    /// <summary>Two games are open on one folder.</summary>
    [Fact]
    public void What_another_program_has_set_meanwhile_stays()
    {
        Settings.Set("gone", 1);
        Settings.Save();
        using (new Visit(new World { Files = World.Files }))
        {
            Settings.Set("key", "to a town");
            Settings.Agree("computer", "first");
            Settings.Delete("gone");
            Settings.Save();
        }
        Settings.Set("volume", 3);
        // Agree yields to a value that is already in the file: the other world has saved "first",
        // so this one takes it over at the Save in place of "second".
        Settings.Agree("computer", "second");
        Settings.Save();
        Assert.Equal("first", Settings.Text("computer"));
        // Saving merges this world's own changes into the file as it is now. Writing out its whole
        // memory would lose "key" and bring "gone" back.
        using (new Visit(new World { Files = World.Files }))
            Assert.Equal(("to a town", 3, false), (Settings.Text("key"), Settings.Int("volume"), Settings.Has("gone")));
    }

    [Fact]
    public void Programs_that_save_in_the_same_moment_lose_nothing()
    {
        Parallel.For(0, 4, program =>
        {
            // Each program has its own DiskFiles and World, so they meet in nothing but the
            // folder.
            using var visit = new Visit(new World { Files = new DiskFiles(m_folder) });
            for (var i = 0; i < 25; i++)
            {
                Settings.Set($"{program} {i}", i);
                Settings.Save();
            }
        });
        // Four programs with 25 keys each make 100: i / 25 is the program and i % 25 its key, so
        // 57 stands for "2 7".
        using (new Visit(new World { Files = new DiskFiles(m_folder) }))
            Assert.All(Enumerable.Range(0, 100), static i => Assert.True(Settings.Has($"{i / 25} {i % 25}")));
    }

    [Fact]
    public void A_lock_that_belongs_to_somebody_else_keeps_no_setting_from_being_written()
    {
        // The lock file can't be opened for writing, so Save has to do its work without the lock.
        File.CreateSymbolicLink(Path.Combine(m_folder, "settings.json.lock"), Environment.ProcessPath!);        // not even root may write to a program that runs
        var files = new DiskFiles(m_folder);
        using var visit = new Visit(new World { Files = files });
        Settings.Set("key", "to a town");
        Settings.Save();
        Assert.Contains("to a town", files.ReadText("settings.json"), StringComparison.Ordinal);
    }

    [Fact]
    public void Lines_that_are_added_in_the_same_moment_all_stay()
    {
        var files = new DiskFiles(m_folder);
        Parallel.For(0, 400, i => files.AppendLine("talk/lines", $"{i}"));
        // The newline after the last line leaves an empty piece when splitting, which makes 401
        // with the 400 different numbers. A lost or torn line would lower the count.
        Assert.Equal(401, files.ReadText("talk/lines")!.Split('\n').Distinct().Count());
    }

    [Theory]
    [InlineData(null)]
    [InlineData("{\"a\":1,")]
    public void A_file_that_vanishes_or_breaks_while_the_game_runs_is_written_anew(string? left)
    {
        Settings.Set("key", "to a town");
        Settings.Save();
        World.Files.Delete("settings.json");
        if (left is not null) World.Files.WriteText("settings.json", left);
        Settings.Set("volume", 3);
        Settings.Save();
        // A broken file is set aside as it was. If it had merely vanished there is nothing to set
        // aside, and both sides are null.
        Assert.Equal(left, World.Files.ReadText("settings.broken.json"));
        // "key" was in the lost file and not changed since, so Save must write it again from
        // memory.
        using (new Visit(new World { Files = World.Files })) Assert.Equal(("to a town", 3), (Settings.Text("key"), Settings.Int("volume")));
    }

    [Theory]
    [InlineData("{\"a\":1,")]
    [InlineData("null")]
    [InlineData("[1]")]
    public void Settings_that_cannot_be_read_begin_anew_and_are_kept_aside(string broken)
    {
        World.Files.WriteText("settings.json", broken);
        // The first access reads the file; its failure is logged and the default returned.
        Assert.Equal(3, Settings.Int("a", 3));
        Expect("settings can't be read");
        Settings.Set("a", 4);
        Settings.Save();
        Assert.Equal(broken, World.Files.ReadText("settings.broken.json"));
        Assert.Equal("{\"a\":4}", World.Files.ReadText("settings.json"));
    }

    /// <summary>Earlier versions counted the computer's name in, and it may change.</summary>
    [Fact]
    public void What_the_vault_has_sealed_for_a_computers_name_opens_and_is_sealed_without_it()
    {
        Assert.SkipUnless(File.Exists("/etc/machine-id") && File.ReadAllText("/etc/machine-id").Trim() != "", "This machine has no number of its own.");
        // The old form of the key's source: machine number, computer name and user name, parted by
        // newlines. It must match to the letter or the box won't open.
        var identity = $"{File.ReadAllText("/etc/machine-id").Trim()}\n{Environment.MachineName}\n{Environment.UserName}";
        using var aes = new AesGcm(HKDF.DeriveKey(HashAlgorithmName.SHA256, Encoding.UTF8.GetBytes(identity), 32, info: "quarnel vault"u8.ToArray()), 16);
        // The box holds 12 bytes of nonce, 16 of tag and the 6 of "secret", in this order, so the
        // text begins at 28.
        var box = new byte[12 + 16 + 6];
        // The entry's name goes in as associated data, so the box opens under "key" alone.
        aes.Encrypt(box.AsSpan(0, 12), "secret"u8, box.AsSpan(28), box.AsSpan(12, 16), "key"u8);
        Vault.Restore("key", Convert.ToBase64String(box));

        Assert.True(Vault.Has("key"));
        // Restoring takes the box as it is. Reading the text is what seals it anew, so the
        // comparison must come before it.
        Assert.Equal(Convert.ToBase64String(box), Vault.Sealed("key"));
        Assert.Equal("secret", Vault.Text("key"));
        Assert.NotEqual(Convert.ToBase64String(box), Vault.Sealed("key"));
        // The second reading opens the newly sealed box.
        Assert.Equal("secret", Vault.Text("key"));
        Assert.False(Vault.Has("another key"));
    }
}
