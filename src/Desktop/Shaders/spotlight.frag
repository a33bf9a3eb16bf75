in vec2 At;
in vec4 Colour;
out vec4 result;

uniform sampler2D pictures[8];
uniform vec4 _WHRatio;      // the widget's width, its height being 1
uniform vec4 _Center;       // of the hole, from the bottom left of the widget
uniform vec4 _Focus;        // how much longer the hole is along one axis than along the other
uniform vec4 _Ellipse;      // its length times itself; the widget's sides count as 1
uniform vec4 _SoftNess;

void main() {
    float length = sqrt(max(_Ellipse.x, 0.));
    vec2 half_size = max(vec2(length) - _Focus.yx, vec2(.0001)) / 2.;
    vec2 from = (vec2(At.x, 1. - At.y) - _Center.xy) / half_size;
    float outside = (sqrt(dot(from, from)) - 1.) * min(half_size.x * max(_WHRatio.x, .0001), half_size.y);
    vec4 c = texture(pictures[0], At);
    float strength = Colour.a * c.a * smoothstep(0., max(_SoftNess.x, .0001), outside);
    result = vec4(c.rgb * Colour.rgb, 1.) * strength;
}
