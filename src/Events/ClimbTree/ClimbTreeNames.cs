/// <summary>What the tallest tree adds to the names of the game, and to the numbers of its tables.</summary>
public static class ClimbTreeNames
{
    extension(UINameConst)
    {
        public static string UIClimbTreeMain => "Activity/ClimbTree/UIClimbTreeMain";
        public static string UIClimbTreeStart => "Activity/ClimbTree/UIClimbTreeStart";
        public static string UIPopupClimbTreeEnd => "Activity/ClimbTree/UIPopupClimbTreeEnd";
    }

    extension(GuideTargetType)
    {
        public static GuideTargetType ClimbTreeStart => (GuideTargetType)170;
        public static GuideTargetType ClimbTreePreview => (GuideTargetType)171;
        public static GuideTargetType ClimbTreeDes => (GuideTargetType)172;
        public static GuideTargetType ClimbTreePlay => (GuideTargetType)173;
        public static GuideTargetType ClimbTreeGameDes => (GuideTargetType)174;
    }

    extension(MergeItemType)
    {
        public static MergeItemType climbTreeBanana => (MergeItemType)23;
    }
}

/// <summary>Where the steps of its tutorial begin.</summary>
public static class ClimbTreeLessons
{
    extension(GuideTriggerPosition)
    {
        public static GuideTriggerPosition ClimbTreeStart => (GuideTriggerPosition)170;
        public static GuideTriggerPosition ClimbTreePreview => (GuideTriggerPosition)171;
        public static GuideTriggerPosition ClimbTreeDes => (GuideTriggerPosition)172;
        public static GuideTriggerPosition ClimbTreePlay => (GuideTriggerPosition)173;
        public static GuideTriggerPosition ClimbTreeGameDes => (GuideTriggerPosition)174;
    }
}
