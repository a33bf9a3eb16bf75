/*
 * Holds what the kinds of item have in common, and the steps that fill it. The owner calls
 * FillKind first and Fill afterwards, so what Fill writes to the icon, frame and count wins over
 * what a kind wrote there. Objects are used again for other things, so each fill has to undo what
 * the last one left.
 */
namespace Quarnel;

public sealed partial class UIItemGeneric
{
    /// <summary>What every part has: a picture, a frame and a number.</summary>
    public class Base
    {
        public Node? root, iconItem;
        public Label? labelQuantity;
        public Node? frameIcon;

        public void Show(bool isShown) => root.Show(isShown);

        public void SetColor(Vector4 color)
        {
            if (root == null) return;
            foreach (var widget in root.GetAllDown<Widget>()) widget.Color = color;
        }

        /// <summary>What only this kind shows.</summary>
        internal virtual void FillKind(UIGameThingInfo info) { }

        internal void Fill(UIGameThingInfo info)
        {
            // A fragment whose frame shows is masked: this icon is hidden, and Normal puts the
            // picture into its own fragment node instead. A fragment with isHideFrame set counts
            // as a plain picture.
            var isMasked = info.isFragment && !info.isHideFrame;
            if (!isMasked) PictureLater(iconItem, info.icon);
            iconItem.Show(!isMasked);
            if (frameIcon.OrNone()?.Get<Sprite>() is { } frame) FillFrame(frame, info);
            labelQuantity.Show(info.count > 1);
            if (info.count > 1 && labelQuantity != null) labelQuantity.Text = UIUtility.NumFormat(info.count);
        }

        private protected static void Picture(Node? on, string? name)
        {
            if (on != null) UIUtility.SetImage(on, name);
        }

        private protected static void PictureLater(Node? on, string? name)
        {
            if (on != null) UIUtility.SetImage(on, name, placeholderAutoReplacement: true);
        }

        private protected void TintPicture(Vector4 color)
        {
            if (iconItem.OrNone()?.Get<Picture>() is { } picture) picture.Color = color;
        }

        /// <summary>Units and their stones have the frame of their rarity, all else its colour.</summary>
        void FillFrame(Sprite frame, UIGameThingInfo info)
        {
            frame.Node.Active = !info.isHideFrame;
            // Fragments leave before the colour is reset, so a tint that FillKind gave the frame
            // stays.
            if (info.isHideFrame || info.isFragment) return;
            // A Hero is found by its id, all else by the unit that its itemId maps to as a stone.
            // Without an itemId there is no unit, and the frame takes the colour of the rank.
            var unit = info.itemType == UIItemType.Hero ? HeroMgr.GetDef(info.id) : string.IsNullOrEmpty(info.itemId) ? null : HeroMgr.GetDef(ItemMgr.GetUnitIdByStone(info.itemId));
            frame.Color = Vector4.One;      // the place may have shown something else before
            if (unit is null) frame.Color = UIUtility.GetItemFragmentColor(info.colorRank);
            else if (info.itemType == UIItemType.Stone) UIUtility.SetRarityFrame(frame.Node, unit.rarity, HeroRarityDef.FrameType.Shard);
            else if (info.itemType == UIItemType.Hero) UIUtility.SetRarityFrame(frame.Node, unit.rarity, HeroRarityDef.FrameType.Diamond);
            else if (HeroMgr.GetRarityDef(unit.rarity) is { } rarity) frame.Color = rarity.framColor;
        }
    }
}
