namespace Quarnel;

/// <summary>Something long whose progress can be shown.</summary>
public interface ITask
{
    bool TaskHasProgress { get; }

    /// <summary>From 0 to 1, and exactly 1 when it is done.</summary>
    float TaskProgress { get; }

    string TaskDescription { get; }
}

public interface ITaskDownload : ITask
{
    string TaskDownLoadSpeed { get; }
}
