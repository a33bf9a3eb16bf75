namespace Quarnel.Engine;

/// <summary>The steps of one frame, in their order. A system joins with <see cref="Frame.On"/>, as a rule when its state is made.</summary>
public enum Phase
{
    /// <summary>Finished scene loads take the old scene's place.</summary>
    Scenes,
    /// <summary>Pause, focus, quit.</summary>
    Notices,
    Input,
    /// <summary>What other threads have finished reaches the main thread.</summary>
    HandOver,
    FirstFrames,
    /// <summary>Runs once for every 0.02 s of game time, so several times or not at all in a frame.</summary>
    FixedStep,
    Gestures,
    Pointer,
    Frames,
    Tasks,
    Calls,
    Tweens,
    CameraPaths,
    CutScenes,
    Animators,
    Particles,
    LateFrames,
    Sound,
    Removal,
    /// <summary>Screens settle their sizes before they are drawn.</summary>
    Layout,
    Drawing,
    FrameEnd,
    LastRemoval,
}
