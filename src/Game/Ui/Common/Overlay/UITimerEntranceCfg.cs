/*
 * Counts down for one entrance with two independent timers, one shown in its label and one that
 * runs unseen. Update has to be called regularly to move both, and whichever runs out calls
 * timeEndFunc with the entrance's type. SetTimer and SetUpdateTimer replace a timer at any moment,
 * and a time of 0 or less leaves none.
 */
namespace Quarnel;

public sealed partial class UIMainMenuTimerEntranceHelper
{
    /// <summary>One entrance.</summary>
    public sealed class UITimerEntranceCfg
    {
        const float TICK = 1;

        public Node? root;
        public Button? btn;
        public UIEntranceType type;
        public Label? labelTime;
        public Node? frameIcon, icon;
        public bool AlwaysShow;
        /// <summary>
        /// Starts as an action that does nothing, so a timer may run out before anyone has set a
        /// real one.
        /// </summary>
        public Action<UIEntranceType> timeEndFunc = static _ => { };

        bool m_showTimeLabel = true;
        GameTimer? m_timer;                 // to the end of the phase
        GameTimer? m_updateTimer;           // to the next question to the server

        public void SetTimer(float remainTime, bool showTimeLabel)
        {
            m_showTimeLabel = showTimeLabel;
            m_timer = remainTime > 0 ? new(remainTime, TICK) : null;
            WriteTime();
        }

        public void SetUpdateTimer(float remainTime) => m_updateTimer = remainTime > 0 ? new(remainTime, TICK) : null;

        public void SetContent(string? iconStr, string? iconFrameStr, Vector4 iconFrameColor)
        {
            if (frameIcon.OrNone()?.Get<Sprite>() is { } frame)
            {
                frame.Enabled = !string.IsNullOrEmpty(iconFrameStr);
                frame.Color = iconFrameColor;
                if (frame.Enabled) UIUtility.SetImage(frame, iconFrameStr);
            }
            if (icon != null) UIUtility.SetImage(icon, iconStr);
        }

        public void Update()
        {
            UpdateLabelTime();
            UpdateTimer();
        }

        public void UpdateLabelTime()
        {
            if (m_timer?.Update() != true) return;
            if (HasEnded(ref m_timer)) timeEndFunc(type);       // the last text stays until the answer comes
            // Looks at the field again because timeEndFunc may have called SetTimer; a new timer
            // is written, while none leaves the old text.
            if (m_timer is not null) WriteTime();
        }

        public void UpdateTimer()
        {
            if (m_updateTimer?.Update() == true && HasEnded(ref m_updateTimer)) timeEndFunc(type);
        }

        /// <summary>
        /// Empties the field before the caller runs timeEndFunc. An end is thus reported once, and
        /// a timer set inside that call is not wiped afterwards.
        /// </summary>
        static bool HasEnded(ref GameTimer? timer)
        {
            if (timer!.Remaining > 0) return false;
            timer = null;
            return true;
        }

        void WriteTime()
        {
            if (labelTime != null) labelTime.Text = m_timer is not null && m_showTimeLabel ? QUtility.GetFriendlyTimeString(m_timer.Remaining) : "";
        }
    }
}
