/*
 * Holds event names as constants, so that code can refer to an event without spelling out its
 * text. The largest block has four names for each listed level: start, complete, fail and restart.
 * After it come names for ad revenue, ads, the game itself and the time the start takes. Those
 * follow several styles of spelling, so the value has to be read and can't be derived from the
 * identifier. Constants are compiled into the code that uses them, so another assembly sees a
 * changed value only after it has been rebuilt.
 */
namespace QuillmoorGames;

/// <summary>The events that content/assets/Config/TallyhoConfig.json knows.</summary>
public static class EventNames
{
    // Levels
    public const string Level1Start = "level1_start", Level1Complete = "level1_complete", Level1Fail = "level1_fail", Level1Restart = "level1_restart";
    /// <summary>
    /// The numbered levels share one pattern: "level", the number, an underscore and the stage, all
    /// in lower case. Level2Complete is thus "level2_complete". The identifier has capitals and no
    /// underscore, so its own name is not the event's name, and an ordinary comparison of strings,
    /// which heeds case, would not take one for the other.
    /// </summary>
    public const string Level2Start = "level2_start", Level2Complete = "level2_complete", Level2Fail = "level2_fail", Level2Restart = "level2_restart";
    public const string Level3Start = "level3_start", Level3Complete = "level3_complete", Level3Fail = "level3_fail", Level3Restart = "level3_restart";
    public const string Level4Start = "level4_start", Level4Complete = "level4_complete", Level4Fail = "level4_fail", Level4Restart = "level4_restart";
    public const string Level5Start = "level5_start", Level5Complete = "level5_complete", Level5Fail = "level5_fail", Level5Restart = "level5_restart";
    public const string Level6Start = "level6_start", Level6Complete = "level6_complete", Level6Fail = "level6_fail", Level6Restart = "level6_restart";
    public const string Level7Start = "level7_start", Level7Complete = "level7_complete", Level7Fail = "level7_fail", Level7Restart = "level7_restart";
    public const string Level8Start = "level8_start", Level8Complete = "level8_complete", Level8Fail = "level8_fail", Level8Restart = "level8_restart";
    public const string Level9Start = "level9_start", Level9Complete = "level9_complete", Level9Fail = "level9_fail", Level9Restart = "level9_restart";
    /// <summary>
    /// Numbers are not padded with zeros, so the names don't sort by level: in ordinal order
    /// "level10_start" comes before both "level1_start" and "level2_start". A search by prefix
    /// needs the underscore too. "level1_" finds the four names of level 1, while "level1" also
    /// finds levels 10 to 19, 100, 110 to 190 and 1000, 88 names in all.
    /// </summary>
    public const string Level10Start = "level10_start", Level10Complete = "level10_complete", Level10Fail = "level10_fail", Level10Restart = "level10_restart";
    public const string Level11Start = "level11_start", Level11Complete = "level11_complete", Level11Fail = "level11_fail", Level11Restart = "level11_restart";
    public const string Level12Start = "level12_start", Level12Complete = "level12_complete", Level12Fail = "level12_fail", Level12Restart = "level12_restart";
    public const string Level13Start = "level13_start", Level13Complete = "level13_complete", Level13Fail = "level13_fail", Level13Restart = "level13_restart";
    public const string Level14Start = "level14_start", Level14Complete = "level14_complete", Level14Fail = "level14_fail", Level14Restart = "level14_restart";
    public const string Level15Start = "level15_start", Level15Complete = "level15_complete", Level15Fail = "level15_fail", Level15Restart = "level15_restart";
    public const string Level16Start = "level16_start", Level16Complete = "level16_complete", Level16Fail = "level16_fail", Level16Restart = "level16_restart";
    public const string Level17Start = "level17_start", Level17Complete = "level17_complete", Level17Fail = "level17_fail", Level17Restart = "level17_restart";
    public const string Level18Start = "level18_start", Level18Complete = "level18_complete", Level18Fail = "level18_fail", Level18Restart = "level18_restart";
    public const string Level19Start = "level19_start", Level19Complete = "level19_complete", Level19Fail = "level19_fail", Level19Restart = "level19_restart";
    public const string Level20Start = "level20_start", Level20Complete = "level20_complete", Level20Fail = "level20_fail", Level20Restart = "level20_restart";
    public const string Level21Start = "level21_start", Level21Complete = "level21_complete", Level21Fail = "level21_fail", Level21Restart = "level21_restart";
    public const string Level22Start = "level22_start", Level22Complete = "level22_complete", Level22Fail = "level22_fail", Level22Restart = "level22_restart";
    public const string Level23Start = "level23_start", Level23Complete = "level23_complete", Level23Fail = "level23_fail", Level23Restart = "level23_restart";
    public const string Level24Start = "level24_start", Level24Complete = "level24_complete", Level24Fail = "level24_fail", Level24Restart = "level24_restart";
    public const string Level25Start = "level25_start", Level25Complete = "level25_complete", Level25Fail = "level25_fail", Level25Restart = "level25_restart";
    public const string Level26Start = "level26_start", Level26Complete = "level26_complete", Level26Fail = "level26_fail", Level26Restart = "level26_restart";
    public const string Level27Start = "level27_start", Level27Complete = "level27_complete", Level27Fail = "level27_fail", Level27Restart = "level27_restart";
    public const string Level28Start = "level28_start", Level28Complete = "level28_complete", Level28Fail = "level28_fail", Level28Restart = "level28_restart";
    public const string Level29Start = "level29_start", Level29Complete = "level29_complete", Level29Fail = "level29_fail", Level29Restart = "level29_restart";
    public const string Level30Start = "level30_start", Level30Complete = "level30_complete", Level30Fail = "level30_fail", Level30Restart = "level30_restart";
    public const string Level31Start = "level31_start", Level31Complete = "level31_complete", Level31Fail = "level31_fail", Level31Restart = "level31_restart";
    public const string Level32Start = "level32_start", Level32Complete = "level32_complete", Level32Fail = "level32_fail", Level32Restart = "level32_restart";
    public const string Level33Start = "level33_start", Level33Complete = "level33_complete", Level33Fail = "level33_fail", Level33Restart = "level33_restart";
    public const string Level34Start = "level34_start", Level34Complete = "level34_complete", Level34Fail = "level34_fail", Level34Restart = "level34_restart";
    public const string Level35Start = "level35_start", Level35Complete = "level35_complete", Level35Fail = "level35_fail", Level35Restart = "level35_restart";
    public const string Level36Start = "level36_start", Level36Complete = "level36_complete", Level36Fail = "level36_fail", Level36Restart = "level36_restart";
    public const string Level37Start = "level37_start", Level37Complete = "level37_complete", Level37Fail = "level37_fail", Level37Restart = "level37_restart";
    public const string Level38Start = "level38_start", Level38Complete = "level38_complete", Level38Fail = "level38_fail", Level38Restart = "level38_restart";
    public const string Level39Start = "level39_start", Level39Complete = "level39_complete", Level39Fail = "level39_fail", Level39Restart = "level39_restart";
    public const string Level40Start = "level40_start", Level40Complete = "level40_complete", Level40Fail = "level40_fail", Level40Restart = "level40_restart";
    public const string Level41Start = "level41_start", Level41Complete = "level41_complete", Level41Fail = "level41_fail", Level41Restart = "level41_restart";
    public const string Level42Start = "level42_start", Level42Complete = "level42_complete", Level42Fail = "level42_fail", Level42Restart = "level42_restart";
    public const string Level43Start = "level43_start", Level43Complete = "level43_complete", Level43Fail = "level43_fail", Level43Restart = "level43_restart";
    public const string Level44Start = "level44_start", Level44Complete = "level44_complete", Level44Fail = "level44_fail", Level44Restart = "level44_restart";
    public const string Level45Start = "level45_start", Level45Complete = "level45_complete", Level45Fail = "level45_fail", Level45Restart = "level45_restart";
    public const string Level46Start = "level46_start", Level46Complete = "level46_complete", Level46Fail = "level46_fail", Level46Restart = "level46_restart";
    public const string Level47Start = "level47_start", Level47Complete = "level47_complete", Level47Fail = "level47_fail", Level47Restart = "level47_restart";
    public const string Level48Start = "level48_start", Level48Complete = "level48_complete", Level48Fail = "level48_fail", Level48Restart = "level48_restart";
    public const string Level49Start = "level49_start", Level49Complete = "level49_complete", Level49Fail = "level49_fail", Level49Restart = "level49_restart";
    /// <summary>
    /// A misspelled constant doesn't compile, while a misspelled text such as "level50_strat" would
    /// pass unnoticed. Being constants, the names may also stand in case labels, attributes and
    /// default values; a static readonly field or a computed property could not take their place
    /// there.
    /// </summary>
    public const string Level50Start = "level50_start", Level50Complete = "level50_complete", Level50Fail = "level50_fail", Level50Restart = "level50_restart";
    public const string Level51Start = "level51_start", Level51Complete = "level51_complete", Level51Fail = "level51_fail", Level51Restart = "level51_restart";
    public const string Level52Start = "level52_start", Level52Complete = "level52_complete", Level52Fail = "level52_fail", Level52Restart = "level52_restart";
    public const string Level53Start = "level53_start", Level53Complete = "level53_complete", Level53Fail = "level53_fail", Level53Restart = "level53_restart";
    public const string Level54Start = "level54_start", Level54Complete = "level54_complete", Level54Fail = "level54_fail", Level54Restart = "level54_restart";
    public const string Level55Start = "level55_start", Level55Complete = "level55_complete", Level55Fail = "level55_fail", Level55Restart = "level55_restart";
    public const string Level56Start = "level56_start", Level56Complete = "level56_complete", Level56Fail = "level56_fail", Level56Restart = "level56_restart";
    public const string Level57Start = "level57_start", Level57Complete = "level57_complete", Level57Fail = "level57_fail", Level57Restart = "level57_restart";
    public const string Level58Start = "level58_start", Level58Complete = "level58_complete", Level58Fail = "level58_fail", Level58Restart = "level58_restart";
    public const string Level59Start = "level59_start", Level59Complete = "level59_complete", Level59Fail = "level59_fail", Level59Restart = "level59_restart";
    public const string Level60Start = "level60_start", Level60Complete = "level60_complete", Level60Fail = "level60_fail", Level60Restart = "level60_restart";
    public const string Level61Start = "level61_start", Level61Complete = "level61_complete", Level61Fail = "level61_fail", Level61Restart = "level61_restart";
    public const string Level62Start = "level62_start", Level62Complete = "level62_complete", Level62Fail = "level62_fail", Level62Restart = "level62_restart";
    public const string Level63Start = "level63_start", Level63Complete = "level63_complete", Level63Fail = "level63_fail", Level63Restart = "level63_restart";
    public const string Level64Start = "level64_start", Level64Complete = "level64_complete", Level64Fail = "level64_fail", Level64Restart = "level64_restart";
    public const string Level65Start = "level65_start", Level65Complete = "level65_complete", Level65Fail = "level65_fail", Level65Restart = "level65_restart";
    public const string Level66Start = "level66_start", Level66Complete = "level66_complete", Level66Fail = "level66_fail", Level66Restart = "level66_restart";
    public const string Level67Start = "level67_start", Level67Complete = "level67_complete", Level67Fail = "level67_fail", Level67Restart = "level67_restart";
    public const string Level68Start = "level68_start", Level68Complete = "level68_complete", Level68Fail = "level68_fail", Level68Restart = "level68_restart";
    public const string Level69Start = "level69_start", Level69Complete = "level69_complete", Level69Fail = "level69_fail", Level69Restart = "level69_restart";
    public const string Level70Start = "level70_start", Level70Complete = "level70_complete", Level70Fail = "level70_fail", Level70Restart = "level70_restart";
    public const string Level71Start = "level71_start", Level71Complete = "level71_complete", Level71Fail = "level71_fail", Level71Restart = "level71_restart";
    public const string Level72Start = "level72_start", Level72Complete = "level72_complete", Level72Fail = "level72_fail", Level72Restart = "level72_restart";
    public const string Level73Start = "level73_start", Level73Complete = "level73_complete", Level73Fail = "level73_fail", Level73Restart = "level73_restart";
    public const string Level74Start = "level74_start", Level74Complete = "level74_complete", Level74Fail = "level74_fail", Level74Restart = "level74_restart";
    public const string Level75Start = "level75_start", Level75Complete = "level75_complete", Level75Fail = "level75_fail", Level75Restart = "level75_restart";
    public const string Level76Start = "level76_start", Level76Complete = "level76_complete", Level76Fail = "level76_fail", Level76Restart = "level76_restart";
    public const string Level77Start = "level77_start", Level77Complete = "level77_complete", Level77Fail = "level77_fail", Level77Restart = "level77_restart";
    public const string Level78Start = "level78_start", Level78Complete = "level78_complete", Level78Fail = "level78_fail", Level78Restart = "level78_restart";
    public const string Level79Start = "level79_start", Level79Complete = "level79_complete", Level79Fail = "level79_fail", Level79Restart = "level79_restart";
    public const string Level80Start = "level80_start", Level80Complete = "level80_complete", Level80Fail = "level80_fail", Level80Restart = "level80_restart";
    public const string Level81Start = "level81_start", Level81Complete = "level81_complete", Level81Fail = "level81_fail", Level81Restart = "level81_restart";
    public const string Level82Start = "level82_start", Level82Complete = "level82_complete", Level82Fail = "level82_fail", Level82Restart = "level82_restart";
    public const string Level83Start = "level83_start", Level83Complete = "level83_complete", Level83Fail = "level83_fail", Level83Restart = "level83_restart";
    public const string Level84Start = "level84_start", Level84Complete = "level84_complete", Level84Fail = "level84_fail", Level84Restart = "level84_restart";
    public const string Level85Start = "level85_start", Level85Complete = "level85_complete", Level85Fail = "level85_fail", Level85Restart = "level85_restart";
    public const string Level86Start = "level86_start", Level86Complete = "level86_complete", Level86Fail = "level86_fail", Level86Restart = "level86_restart";
    public const string Level87Start = "level87_start", Level87Complete = "level87_complete", Level87Fail = "level87_fail", Level87Restart = "level87_restart";
    public const string Level88Start = "level88_start", Level88Complete = "level88_complete", Level88Fail = "level88_fail", Level88Restart = "level88_restart";
    public const string Level89Start = "level89_start", Level89Complete = "level89_complete", Level89Fail = "level89_fail", Level89Restart = "level89_restart";
    public const string Level90Start = "level90_start", Level90Complete = "level90_complete", Level90Fail = "level90_fail", Level90Restart = "level90_restart";
    public const string Level91Start = "level91_start", Level91Complete = "level91_complete", Level91Fail = "level91_fail", Level91Restart = "level91_restart";
    public const string Level92Start = "level92_start", Level92Complete = "level92_complete", Level92Fail = "level92_fail", Level92Restart = "level92_restart";
    public const string Level93Start = "level93_start", Level93Complete = "level93_complete", Level93Fail = "level93_fail", Level93Restart = "level93_restart";
    public const string Level94Start = "level94_start", Level94Complete = "level94_complete", Level94Fail = "level94_fail", Level94Restart = "level94_restart";
    public const string Level95Start = "level95_start", Level95Complete = "level95_complete", Level95Fail = "level95_fail", Level95Restart = "level95_restart";
    public const string Level96Start = "level96_start", Level96Complete = "level96_complete", Level96Fail = "level96_fail", Level96Restart = "level96_restart";
    public const string Level97Start = "level97_start", Level97Complete = "level97_complete", Level97Fail = "level97_fail", Level97Restart = "level97_restart";
    public const string Level98Start = "level98_start", Level98Complete = "level98_complete", Level98Fail = "level98_fail", Level98Restart = "level98_restart";
    public const string Level99Start = "level99_start", Level99Complete = "level99_complete", Level99Fail = "level99_fail", Level99Restart = "level99_restart";
    /// <summary>
    /// The unbroken run ends here: 100 levels with four names each make 400 constants. There is
    /// none for level 101 or for any other level before 110.
    /// </summary>
    public const string Level100Start = "level100_start", Level100Complete = "level100_complete", Level100Fail = "level100_fail", Level100Restart = "level100_restart";
    /// <summary>
    /// From here on only every tenth level has names. Code that builds a name from a number has to
    /// keep to the same steps: up to 100 each level from 1, up to 200 the multiples of 10, up to
    /// 1000 the multiples of 100. For level 104 the pattern would give "level104_start", which
    /// looks right but has no constant here; 110 is the next number that has one.
    /// </summary>
    public const string Level110Start = "level110_start", Level110Complete = "level110_complete", Level110Fail = "level110_fail", Level110Restart = "level110_restart";
    public const string Level120Start = "level120_start", Level120Complete = "level120_complete", Level120Fail = "level120_fail", Level120Restart = "level120_restart";
    public const string Level130Start = "level130_start", Level130Complete = "level130_complete", Level130Fail = "level130_fail", Level130Restart = "level130_restart";
    public const string Level140Start = "level140_start", Level140Complete = "level140_complete", Level140Fail = "level140_fail", Level140Restart = "level140_restart";
    public const string Level150Start = "level150_start", Level150Complete = "level150_complete", Level150Fail = "level150_fail", Level150Restart = "level150_restart";
    public const string Level160Start = "level160_start", Level160Complete = "level160_complete", Level160Fail = "level160_fail", Level160Restart = "level160_restart";
    public const string Level170Start = "level170_start", Level170Complete = "level170_complete", Level170Fail = "level170_fail", Level170Restart = "level170_restart";
    public const string Level180Start = "level180_start", Level180Complete = "level180_complete", Level180Fail = "level180_fail", Level180Restart = "level180_restart";
    public const string Level190Start = "level190_start", Level190Complete = "level190_complete", Level190Fail = "level190_fail", Level190Restart = "level190_restart";
    /// <summary>
    /// The last of the ten steps from 110 to 200. As 200 is a multiple of 100 too, the hundreds go
    /// on from it with 300 and don't list it again; a second declaration of the same constant would
    /// not compile.
    /// </summary>
    public const string Level200Start = "level200_start", Level200Complete = "level200_complete", Level200Fail = "level200_fail", Level200Restart = "level200_restart";
    /// <summary>
    /// Now the steps are hundreds, eight of them from 300 to 1000. Multiples of 10 are no longer
    /// enough: 250 and 310 have no names, although 150 and 190 do.
    /// </summary>
    public const string Level300Start = "level300_start", Level300Complete = "level300_complete", Level300Fail = "level300_fail", Level300Restart = "level300_restart";
    public const string Level400Start = "level400_start", Level400Complete = "level400_complete", Level400Fail = "level400_fail", Level400Restart = "level400_restart";
    public const string Level500Start = "level500_start", Level500Complete = "level500_complete", Level500Fail = "level500_fail", Level500Restart = "level500_restart";
    public const string Level600Start = "level600_start", Level600Complete = "level600_complete", Level600Fail = "level600_fail", Level600Restart = "level600_restart";
    public const string Level700Start = "level700_start", Level700Complete = "level700_complete", Level700Fail = "level700_fail", Level700Restart = "level700_restart";
    public const string Level800Start = "level800_start", Level800Complete = "level800_complete", Level800Fail = "level800_fail", Level800Restart = "level800_restart";
    public const string Level900Start = "level900_start", Level900Complete = "level900_complete", Level900Fail = "level900_fail", Level900Restart = "level900_restart";
    /// <summary>
    /// The highest level with names, and the only one with four digits. It brings the list to 118
    /// levels and 472 names. A further level needs its four constants here and its entries in the
    /// JSON configuration as well, since a constant adds nothing to that file.
    /// </summary>
    public const string Level1000Start = "level1000_start", Level1000Complete = "level1000_complete", Level1000Fail = "level1000_fail", Level1000Restart = "level1000_restart";

    // Earned with ads, in cents
    public const string Cumulativerevenuegreaterthan5 = "cumulativeRevenueGreaterThan5", Cumulativerevenuegreaterthan10 = "cumulativeRevenueGreaterThan10", Cumulativerevenuegreaterthan20 = "cumulativeRevenueGreaterThan20", Cumulativerevenuegreaterthan50 = "cumulativeRevenueGreaterThan50";
    /// <summary>
    /// Read in cents, 100 stands for one dollar and 500 for five. The steps are uneven, 5, 10, 20,
    /// 50, 100, 200, 300 and 500, without a 400. A revenue of 2.50 dollars is 250 cents and so lies
    /// above six of the eight, from 5 to 200. The names only label the thresholds; the comparison
    /// has to be made by whoever reports the event, and "GreaterThan" leaves out a revenue that is
    /// exactly equal.
    /// </summary>
    public const string Cumulativerevenuegreaterthan100 = "cumulativeRevenueGreaterThan100", Cumulativerevenuegreaterthan200 = "cumulativeRevenueGreaterThan200", Cumulativerevenuegreaterthan300 = "cumulativeRevenueGreaterThan300", Cumulativerevenuegreaterthan500 = "cumulativeRevenueGreaterThan500";
    /// <summary>
    /// These differ from the names above by the word "Count" in the middle, which is easy to
    /// overlook when one is picked from a list. They begin at 50, so the steps 5, 10 and 20 have no
    /// counterpart here.
    /// </summary>
    public const string Cumulativerevenuecountgreaterthan50 = "cumulativeRevenueCountGreaterThan50", Cumulativerevenuecountgreaterthan100 = "cumulativeRevenueCountGreaterThan100", Cumulativerevenuecountgreaterthan200 = "cumulativeRevenueCountGreaterThan200";
    /// <summary>
    /// The steps end as in the series without "Count": 300 is followed by 500.
    /// </summary>
    public const string Cumulativerevenuecountgreaterthan300 = "cumulativeRevenueCountGreaterThan300", Cumulativerevenuecountgreaterthan500 = "cumulativeRevenueCountGreaterThan500";

    // Dollars per thousand impressions
    public const string Cpmgreaterthan10 = "Cpmgreaterthan10", Cpmgreaterthan50 = "Cpmgreaterthan50", Cpmgreaterthan100 = "Cpmgreaterthan100", Cpmgreaterthan300 = "Cpmgreaterthan300", Cpmgreaterthan500 = "Cpmgreaterthan500", Cpmgreaterthan1000 = "Cpmgreaterthan1000";

    // Ads
    public const string Adimpsx30 = "adimpsx30", Adimpsx50 = "adimpsx50", AdRevenueTotal = "ad_revenue_total", AdErrorData = "ad_error_data", AdFormatRepurpose = "ad_format_repurpose";
    /// <summary>
    /// Loading is the one stage that has a name for each of these six formats. The stages in the
    /// next line, such as "ad_shown", name no format, so a report that uses them has to carry the
    /// format in its data if it matters. Note that "appopen" is written as one word, without an
    /// underscore.
    /// </summary>
    public const string BannerLoaded = "banner_loaded", LeaderLoaded = "leader_loaded", MrecLoaded = "mrec_loaded", InterLoaded = "inter_loaded", RewardedLoaded = "rewarded_loaded", AppopenLoaded = "appopen_loaded";
    /// <summary>
    /// The prefix "ad_" is not reserved for these seven. "ad_revenue_total", "ad_error_data",
    /// "ad_format_repurpose" and "ad_event" begin with it too, so a filter by prefix finds eleven
    /// names. "adimpsx30" and "adimpsx50" lack the underscore and are not among them.
    /// </summary>
    public const string AdUnknown = "ad_unknown", AdLoaded = "ad_loaded", AdShown = "ad_shown", AdWatched = "ad_watched", AdAborted = "ad_aborted", AdClicked = "ad_clicked", AdRequested = "ad_requested";

    // The game
    public const string AvailableCurrency = "available_currency", LevelWinAction = "level_win_action", LevelFailAction = "level_fail_action", SettingsOpen = "settings_open", AdEvent = "ad_event";
    /// <summary>
    /// "shop_visit" is also the beginning of "shop_visit_unique", so the two have to be told apart
    /// by the whole name and not by a prefix. Closing the shop has a name only in the unique form.
    /// </summary>
    public const string ShopVisit = "shop_visit", ShopVisitUnique = "shop_visit_unique", ShopCloseUnique = "shop_close_unique", ShopItemPurchase = "shop_item_purchase", ShopItemUpgrade = "shop_item_upgrade";
    /// <summary>
    /// These levels go by a name instead of a number, and only their restart has a constant. An
    /// identifier can't contain hyphens, so "levelB-P-Level01_restart" becomes
    /// Levelbplevel01Restart; neither the hyphens nor the inner capitals can be recovered from it.
    /// The number is padded here, "01", unlike that of the numbered levels.
    /// </summary>
    public const string LevelcoastroadRestart = "levelCoastRoad_restart", LevelopenwaterRestart = "levelOpenWater_restart", Levelbplevel01Restart = "levelB-P-Level01_restart", Levelbrlevel01Restart = "levelB-R-Level01_restart";
    /// <summary>
    /// The digit after "Match" belongs to that name and is not a level number of the long list:
    /// "levelMatch1_restart" and "level1_restart" are two different events. It is not padded
    /// either, in contrast to "Level01" in the same line.
    /// </summary>
    public const string Levelbslevel01Restart = "levelB-S-Level01_restart", Levelmatch1Restart = "levelMatch1_restart", Levelmatch2Restart = "levelMatch2_restart", Levelmatch3Restart = "levelMatch3_restart";
    /// <summary>
    /// "level_restart" carries no number, so a search for "level1_" or the like doesn't find it.
    /// With "DailyReward" the style changes: from here on the values of the game's events are words
    /// run together with capitals instead of lower case with underscores.
    /// </summary>
    public const string LevelRestart = "level_restart", Dailyreward = "DailyReward", Dailyrewardunique = "DailyRewardUnique", Dailyquest = "DailyQuest", Weeklyquest = "WeeklyQuest";
    /// <summary>
    /// The identifiers have one capital where the values have three, so nameof(Openchestsuggested)
    /// would give "Openchestsuggested" and not the event's name "OpenChestSuggested". Only the Cpm
    /// names above are spelled alike on both sides.
    /// </summary>
    public const string Openchestsuggested = "OpenChestSuggested", Openallsuggested = "OpenAllSuggested", Unlockslotsuggested = "UnlockSlotSuggested";
    /// <summary>
    /// A tier has a name for being offered and one for being accepted, while a reward has only the
    /// latter. "onDeeplink" is the exception in this group, as its value begins with a small
    /// letter.
    /// </summary>
    public const string Seasontieroffered = "SeasonTierOffered", Seasontieraccepted = "SeasonTierAccepted", Seasonrewardaccepted = "SeasonRewardAccepted", Ondeeplink = "onDeeplink";

    // How long the start takes
    public const string QMSDKStartup = "QMSDK_Startup", QMSDKPackageinitialization = "QMSDK_PackageInitialization", QMSDKProcessinitialization = "QMSDK_ProcessInitialization";
}
