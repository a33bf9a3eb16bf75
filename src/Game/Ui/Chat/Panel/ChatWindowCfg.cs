namespace Quarnel;

public enum ChatWindowType
{
    World,
    Sessions,       // the list of private conversations
    Alliance,
    Session,        // one of them
    TV,
    None,
}

public sealed partial class GamePanelChat
{
    /// <summary>One list of rows, with the tab that opens it.</summary>
    public sealed class ChatWindowCfg
    {
        public ChatWindowType type;
        public Node? root;
        public Panel? window;           // clips and scrolls
        public Table? messageRoot;
        public Sorting tableSorting = Sorting.Custom;
        public Node? notification;
        public ScrollView? scrollView;
    }
}
