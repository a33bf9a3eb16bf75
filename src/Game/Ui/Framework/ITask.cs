namespace Quarnel;

/// <summary>Long work that a loading screen shows.</summary>
public interface ITask
{
    bool TaskHasProgress { get; }
    /// <summary>0 to 1.</summary>
    float TaskProgress { get; }
    string TaskDescription { get; }
}

public interface ITaskDownload : ITask
{
    string TaskDownLoadSpeed { get; }
}
