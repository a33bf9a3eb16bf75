namespace Quarnel;

public sealed partial class GameUIObjects
{
    /// <summary>What is known of a screen. Its layout's first element gives these values.</summary>
    public sealed class ScreenCfg
    {
        public string name = "", prefab = "";
        public Node? mainView;
        public Node?[] elements = [];        // shown and hidden with it
        public int uiRootIndex;
        public bool blur;
        public bool doAlpha = true, chatButton = true;
        public UIChatMessageBottom.AnchorPos chatPos;
        public IGameScreen? screen;
        public object? passby;               // what it showed last

        /// <summary>Without a main view the first element that is a screen becomes it.</summary>
        internal void FindView()
        {
            screen = mainView.OrNone()?.Get<IGameScreen>();
            if (mainView != null) return;
            foreach (var element in elements)
            {
                if (element == null) Log.Warn($"Possible unassigned UI element on screen \"{name}\"");
                else if (element.Get<IGameScreen>() is { } view)
                {
                    (screen, mainView) = (view, element);
                    return;
                }
            }
        }
    }

    /// <summary>What is known of a dialog. A lower priority is more important.</summary>
    public sealed class DialogCfg : IComparable<DialogCfg>
    {
        public string name = "";
        public int priority;
        public Node? frame;
        public string prefab = "";
        public bool doAlpha, doScale, requireIdle;
        public bool passes;                  // a notice: it goes by itself, and nobody waits for it
        public string after = "";            // while that dialog is open, this one waits
        public int uiRootIndex;
        public IGameDialog? dialog;
        public object? passby;               // what it showed last

        public int CompareTo(DialogCfg? other) => priority - (other?.priority ?? 0);
    }

    /// <summary>A dialog that waits for its turn.</summary>
    public sealed class DialogRequest : IComparable<DialogRequest>
    {
        public string name = "";
        public int priority;
        public object? passby;

        public int CompareTo(DialogRequest? other) => priority - (other?.priority ?? 0);
    }
}
