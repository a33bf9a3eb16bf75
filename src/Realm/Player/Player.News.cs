namespace Quarnel.Realm;

/// <summary>What has changed since the player was told last. What a turn does not tell waits in his outbox for his next reply.</summary>
sealed partial class Player
{
    /// <summary>Of this turn.</summary>
    public News News { get; private set; } = new();

    /// <summary>A message that he gets once, after his next reply. For the player whose turn it is, that is this one.</summary>
    public void Push(MessageId id, ProtoRecord? record = null) => News.Messages.Add(Packing.Copy(MsgProto.Of(id, record)));

    /// <summary>Tells this turn's news now instead of after the reply. Of what changes later a mere confirmation tells nothing, so this comes last.</summary>
    public void TellNews()
    {
        if (this != Turn.Player) throw new InvalidOperationException($"Player {Id} has not asked, and cannot be told now.");
        if (News.House) Houses.PushOwn(this);
        News.Tell(this);
        News = new();
    }

    /// <summary>For what the client has already counted itself. Of letters, messages and his house it can know nothing.</summary>
    public void ForgetNews() => News = new() { Mail = News.Mail, House = News.House, Messages = News.Messages };

    public void PutNewsAside()
    {
        if (!News.IsEmpty) Thing<News>().Add(News);
        News = new();
    }

    public void TellAllNews()
    {
        Phases.TellNew(this);
        if (Find<News>() is { } waiting)
        {
            waiting.Add(News);
            News = waiting;
            Drop<News>();
        }
        TellNews();
    }

    /// <summary>For a client that gets all of the player's data anew.</summary>
    public void DropAllNews()
    {
        Drop<News>();
        News = new();
    }
}
