/*
 * Checks that the files of private conversations stay whole when the program stops between two
 * changes to the disk. KillAtEachStep plays the same change again and again on a new disk in
 * memory, each time letting one more step through LastSteps, and checks what is left after each
 * round. Tell fills a disk in the way the game does, and Said reads the texts back from it.
 */
namespace Quarnel.Tests;

/// <summary>The player's conversations when the program is killed while it writes them anew.</summary>
public sealed class ChatFileTests : WorldTest
{
    const string OLD = "account_chat_history.json", HISTORY = "1001_chat_history.json";

    /// <summary>The disk of a program that is killed before one of its steps.</summary>
    sealed class LastSteps(FileStore disk, int left) : FileStore
    {
        int m_left = left;

        public override string Address => disk.Address;
        public override bool Has(string path) => disk.Has(path);
        public override byte[]? Read(string path) => disk.Read(path);
        public override IReadOnlyList<string> List(string folder = "") => disk.List(folder);

        public override void Write(string path, ReadOnlySpan<byte> content)
        {
            Live();
            disk.Write(path, content);
        }

        public override void Delete(string path)
        {
            Live();
            disk.Delete(path);
        }

        void Live()
        {
            // Asked before the disk is touched, so the step that throws leaves nothing behind.
            // With 2 left, two writes or deletions go through and the third throws; reading is not
            // counted.
            if (m_left-- == 0) throw new OperationCanceledException("killed");
        }
    }

    [Fact]
    public void A_conversation_is_forgotten_whole_or_not_at_all() =>
        KillAtEachStep(static () => PrivateChatHistory.UpdateHistory("900007"), static disk =>
        {
            var kept = Said(disk, HISTORY);
            // Either all three lines are left or only that of 900008. One "Soup" without the other
            // would be a conversation half forgotten.
            Assert.True(kept is ["Soup?", "Bread!", "Soup."] or ["Bread!"], string.Join(' ', kept));
        });

    [Fact]
    public void What_moves_to_the_players_own_file_is_there_once() =>
        KillAtEachStep(static () => { }, static disk =>
        {
            // The move happens inside Init, so the change itself is empty. A kill may leave the
            // old file beside a new one that already holds its lines; the next start, on the plain
            // disk, has to finish the move without adding "Yesterday" again.
            using var nextStart = new Visit(new World { Files = disk });
            PrivateChatHistory.Init("account", "1001");
            Assert.Equal(["Yesterday", "Soup?", "Bread!", "Soup."], Said(disk, HISTORY));
            Assert.False(disk.Has(OLD));
        }, disk => Tell(disk, "account", ("900009", "Yesterday")));

    [Fact]
    public void Who_writes_without_end_neither_fills_the_disk_nor_drives_others_words_out()
    {
        var disk = new MemoryFiles();
        Tell(disk, "1001", [("900008", "Bread!"), .. Enumerable.Range(0, 1000).Select(i => ("900007", $"{i}"))]);
        var said = Said(disk, HISTORY);
        // Of 1001 lines a part is dropped, and it has to come from the one who wrote too much: the
        // single line of 900008 is still first, and the newest of the others is last.
        Assert.InRange(said.Count, 300, 700);
        Assert.Equal(("Bread!", "999"), (said[0], said[^1]));
    }

    static void KillAtEachStep(Action change, Action<FileStore> check, Action<FileStore>? prepare = null)
    {
        // Starts as killed so that the first round runs, and ends after the first round in which
        // the change came to its end; that round is checked too. The exception has to get through
        // the game's code to be counted, since a round without it closes the loop.
        for (var (steps, isKilled) = (0, true); isKilled; steps++)
        {
            var disk = new MemoryFiles();
            Tell(disk, "1001", ("900007", "Soup?"), ("900008", "Bread!"), ("900007", "Soup."));
            prepare?.Invoke(disk);
            using (new Visit(new World { Files = new LastSteps(disk, steps) }))
            {
                isKilled = false;
                try
                {
                    PrivateChatHistory.Init("account", "1001");
                    change();
                }
                catch (OperationCanceledException) { isKilled = true; }
            }
            check(disk);
        }
    }

    static void Tell(FileStore disk, string reader, params (string Who, string What)[] lines)
    {
        // Both names are the same, so the lines go into the file that begins with this name:
        // "account" fills OLD, "1001" fills HISTORY.
        using var before = new Visit(new World { Files = disk });
        PrivateChatHistory.Init(reader, reader);
        foreach (var (who, what) in lines) PrivateChatHistory.SaveReceiveMessage(what, who, what, 1, who, 5, 0, "", null, null);
    }

    static List<string> Said(FileStore disk, string file) =>
        [.. (disk.ReadText(file) ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => SaveChatMsg.CreateFromJSON(line)!.msg)];
}
