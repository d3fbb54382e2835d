namespace Lumo;

public partial class BaseDialog
{
    public const int SIZE_SS_WIDTH = 612;
    public const int SIZE_SS_HEIGHT = 315;
    public const int SIZE_S_WIDTH = 674;
    public const int SIZE_S_HEIGHT = 555;
    public const int SIZE_M_WIDTH = 674;
    public const int SIZE_M_HEIGHT = 713;
    public const int SIZE_L_WIDTH = 674;
    public const int SIZE_L_HEIGHT = 914;

    public enum DialogSize
    {
        /// <summary>As large as the template.</summary>
        AUTO = 0,
        SS = 1,
        S = 2,
        M = 3,
        L = 4,
    }

    /// <summary>What an opener wants shown, and how the answer comes back.</summary>
    public sealed class DialogParams(DialogSize size)
    {
        public string Title { get; set; } = "";

        /// <summary>Left empty, the template's text stays.</summary>
        public string Content { get; set; } = "";

        /// <summary>False for a text that names a friend, who may be called anything.</summary>
        public bool Tags { get; set; } = true;

        /// <summary>Moves the text up, away from the buttons.</summary>
        public bool AdjustContent { get; set; }
        public int FontSize { get; set; } = 36;
        public TextAnchor TitleAlignment { get; set; } = TextAnchor.MiddleCenter;
        public TextAnchor ContentAlignment { get; set; } = TextAnchor.MiddleCenter;

        /// <summary>Fills the dialog once it is open.</summary>
        public Action<BaseDialog>? OnInit { get; set; }

        /// <summary>Gets the answer, the dialog's id and the dialog, which it has to delete.</summary>
        public Action<DialogManager.InputType, int, BaseDialog>? OnResult { get; set; }

        public int Width { get; } = SizeOf(size).Width;
        public int Height { get; } = SizeOf(size).Height;

        static (int Width, int Height) SizeOf(DialogSize size) =>
            size switch
            {
                DialogSize.AUTO => (-1, -1),
                DialogSize.SS => (SIZE_SS_WIDTH, SIZE_SS_HEIGHT),
                DialogSize.S => (SIZE_S_WIDTH, SIZE_S_HEIGHT),
                DialogSize.M => (SIZE_M_WIDTH, SIZE_M_HEIGHT),
                DialogSize.L => (SIZE_L_WIDTH, SIZE_L_HEIGHT),
                _ => (0, 0),
            };
    }
}
