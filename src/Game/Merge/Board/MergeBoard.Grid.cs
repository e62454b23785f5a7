public partial class MergeBoard
{
    /// <summary>What the player sees in one cell.</summary>
    public sealed class Grid(int index)
    {
        int _id = -1;

        public int index { get; internal set; } = index;

        /// <summary>The view of the thing in the cell; null while it is empty.</summary>
        public MergeBoardItem? board;

        /// <summary>The thing shown, or -1.</summary>
        public int id
        {
            get => _id;
            set
            {
                _id = value;
                if (value > 0)
                    oldId = value;
            }
        }

        /// <summary>The last thing that was here.</summary>
        public int oldId { get; private set; } = -1;

        /// <summary>How the thing lies in its cell, as <see cref="MergeItemStatus"/> numbers it.</summary>
        public int state = (int)MergeItemStatus.box;

        /// <summary>Until this second the cell takes no finger and nothing that is dropped.</summary>
        public double cd;

        public bool isProduct;

        /// <summary>The thing is still on its way, or becoming what it is.</summary>
        public bool isAnim;

        public int xIndex => index % MergeManager.BOARD_WIDTH;
        public int yIndex => index / MergeManager.BOARD_WIDTH;

        /// <summary>Whether a hint may point here.</summary>
        public bool canTip => (MergeItemStatus)state is MergeItemStatus.open or MergeItemStatus.time or MergeItemStatus.locked;

        internal bool IsUsable => (MergeItemStatus)state is MergeItemStatus.open or MergeItemStatus.time;
    }
}
