namespace Lumo;

public static partial class AppDefine
{
    /// <summary>
    /// Base names of button sprites; "_press" and "_disable" give the other looks. Spelt as the sheet has them. What no
    /// screen shows has no sprite either: its line in a sheet comes with its first use.
    /// </summary>
    public static class ButtonName
    {
        public const string CenterBack = "ui_button_center_back";
        public const string CenterBackToRoomConfig = "ui_button_center_backtoroomconfig";
        public const string CenterBeginningStart = "ui_button_center_beginningstart";
        public const string CenterBuyContinue = "ui_button_center_buy_continue";
        public const string CenterClose = "ui_button_center_close";
        public const string CenterContinue = "ui_button_center_continue";
        public const string CenterHome = "ui_button_center_home";
        public const string CenterNext = "ui_button_center_next";
        public const string CenterPlay = "ui_button_center_play";
        public const string CenterRelease = "ui_button_center_release";
        public const string CenterReOpen = "ui_button_center_reopen";
        public const string CenterResume = "ui_button_center_resume";
        public const string CenterRoomDecide = "ui_button_center_room_decide";
        public const string CenterRoomRelease = "ui_button_center_room_release";
        public const string CenterRoomSelect = "ui_button_center_room_select";
        public const string CenterStart = "ui_button_center_start";
        public const string SideBack = "ui_button_side_back";
        public const string SideCharacter = "ui_button_side_chara";
        public const string SideCopyRoom = "ui_button_side_copyroom";
        public const string SideEvent = "ui_button_side_event";
        public const string SideFight = "ui_button_side_fight";
        public const string SideGacha = "ui_button_side_gacha";
        public const string SideHowToPlay = "ui_button_side_howto";
        public const string SideMission = "ui_button_side_mission";
        public const string SideMysteryGift = "ui_button_side_mysterygift";
        public const string SideReset = "ui_button_side_reset";
        public const string SideRoomShop = "ui_button_side_roomshop";
        public const string SideListBack = "ui_button_side_listback";
        public const string SideRoomSet = "ui_button_side_roomset";
        public const string ArrowLeft = "ui_button_arrow_left";
        public const string ArrowRight = "ui_button_arrow_right";
        public const string ArrowLeftSmall = "ui_button_arrowsamll_left";
        public const string ArrowRightSmall = "ui_button_arrowsmall_right";
        public const string CollectionOff = "ui_button_collection_off";
        public const string CollectionOn = "ui_button_collection_on";
        public const string CollectionPlate = "ui_button_collection_plate";
        public const string DisplayOff = "ui_button_display_off";
        public const string DisplayOn = "ui_button_display_on";
        public const string FurnitureBlueTab = "ui_button_furniture_bluetab";
        public const string FurnitureCyanTab = "ui_button_furniture_syantab";
        public const string FurnitureGreenTab = "ui_button_furniture_greentab";
        public const string FurnitureOrangeTab = "ui_button_furniture_orangetab";
        public const string FurniturePurpleTab = "ui_button_furniture_purpletab";
        public const string FurnitureRedTab = "ui_button_furniture_redtab";
        public const string FurnitureYellowTab = "ui_button_furniture_yellowtab";
        public const string ItemSetCommingSoon = "ui_button_itemset_commingsoon";
        public const string LargeClose = "ui_button_large_close";
        public const string CenterCancel = "ui_button_cancel_close";
        public const string CenterSignup = "ui_button_signup";
        public const string SideList = "ui_button_list";
        public const string BuySet = "ui_button_setbuy";
        public const string TapToStart = "ui_title_start";
        public const string CacheClear = "ui_title_cache_clear";
        public const string AddCoin = "ui_button_addcoin";
        public const string AllGet = "ui_button_allget";
        public const string Battle = "ui_button_battle";
        public const string Buy = "ui_button_buy";
        public const string BuyBig = "ui_button_buybig";
        public const string Cancel = "ui_button_cancel";
        public const string Chara = "ui_button_chara";
        public const string CloseRank = "ui_button_closerank";
        public const string Down = "ui_button_down";
        public const string Exchange = "ui_button_exchange";
        public const string Exchanging = "ui_button_exchanging";
        public const string Favorite = "ui_button_favorite";
        public const string Furniture = "ui_button_furniture";
        public const string GuestLogin = "ui_button_guestlogin";
        public const string Heart = "ui_button_heart";
        public const string HeartScrounge = "ui_button_heartscrounge";
        public const string Inform = "ui_button_inform";
        public const string Invite = "ui_button_invite";
        public const string DorvOn = "ui_button_dorvon";
        public const string DorvOff = "ui_button_dorvoff";
        public const string DorvLogin = "ui_button_dorvlogin";
        public const string List = "ui_button_list";
        public const string Lock = "ui_button_lock";
        public const string Logout = "ui_button_logout";
        public const string Mail = "ui_button_mail";
        public const string Main = "ui_button_main";
        public const string Menu = "ui_button_menu";
        public const string OK = "ui_button_ok";
        public const string One = "ui_button_one";
        public const string OpalExchange = "ui_button_opalexchange";
        public const string Pause = "ui_button_pause";
        public const string Plus = "ui_button_plus";
        public const string PointExchange = "ui_button_pointexchange";
        public const string Resume = "ui_button_resume";
        public const string Retry = "ui_button_retry";
        public const string Scrounge = "ui_button_scrounge";
        public const string Set = "ui_button_set";
        public const string Sikin = "ui_button_sikin";
        public const string Slider = "ui_button_slider";
        public const string SmallExchange = "ui_button_smallexchange";
        public const string Start = "ui_button_start";
        public const string Stop = "ui_button_stop";
        public const string Sub = "ui_button_sub";
        public const string Tokutei = "ui_button_tokutei";
        public const string Title = "ui_button_title";
        public const string Unset = "ui_button_unset";
    }
}
