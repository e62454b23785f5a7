/// <summary>What the river adds to the names of the game, and to the numbers of its tables.</summary>
public static class MermaidNames
{
    extension(UINameConst)
    {
        public static string MermaidHelp => "Activity/Mermaid/MermaidHelp";
        public static string MermaidMapBuild => "Activity/Mermaid/MermaidMapBuild";
        public static string MermaidMapPreview => "Activity/Mermaid/MermaidMapPreview";
        public static string MermaidSlider => "Activity/Mermaid/MermaidSlider";
        public static string UIPopupMermaidAddDay => "Activity/Mermaid/UIPopupMermaidAddDay";
        public static string UIPopupMermaidDouble => "Activity/Mermaid/UIPopupMermaidDouble";
        public static string UIPopupMermaidMain => "Activity/Mermaid/UIPopupMermaidMain";
        public static string UIPopupMermaidStartPreview => "Activity/Mermaid/UIPopupMermaidStartPreview";
    }

    extension(GuideTargetType)
    {
        public static GuideTargetType MermaidStart => (GuideTargetType)160;
        public static GuideTargetType MermaidPreview => (GuideTargetType)161;
        public static GuideTargetType MermaidPlay => (GuideTargetType)162;
        public static GuideTargetType MermaidTask => (GuideTargetType)163;
        public static GuideTargetType MermaidInfo => (GuideTargetType)164;
    }

    extension(EventEnum)
    {
        public static string MERMAID_PURCHASE_SUCCESS => "MERMAID_PURCHASE_SUCCESS";
    }

    extension(StoreModel.eProductType)
    {
        public static StoreModel.eProductType MermaidExtend => (StoreModel.eProductType)14;
    }
}

/// <summary>Where the steps of its tutorial begin.</summary>
public static class MermaidLessons
{
    extension(GuideTriggerPosition)
    {
        public static GuideTriggerPosition MermaidStart => (GuideTriggerPosition)160;
        public static GuideTriggerPosition MermaidPreview => (GuideTriggerPosition)161;
        public static GuideTriggerPosition MermaidPlay => (GuideTriggerPosition)162;
        public static GuideTriggerPosition MermaidTask => (GuideTriggerPosition)163;
        public static GuideTriggerPosition MermaidInfo => (GuideTriggerPosition)164;
    }
}
